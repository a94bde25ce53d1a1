import { type ComponentType, type CSSProperties, useEffect, useState } from 'react';

import { getInitialURL } from './links';

const WIDEST_PHONE = 600;

const isWideWindow = () => window.top === window && window.innerWidth > WIDEST_PHONE;

const around: CSSProperties = {
  display: 'flex',
  flex: 1,
  alignItems: 'center',
  justifyContent: 'center',
  backgroundColor: '#DDE2E6',
};
const phone: CSSProperties = {
  width: 390,
  height: 844,
  maxHeight: '100%',
  border: 'none',
  borderRadius: 28,
  backgroundColor: '#FFFFFF',
  boxShadow: '0 8px 40px #0003',
};

/**
 * On a wide window the app runs in a page of its own, as large as a phone, so that whatever asks for the window's size,
 * or covers the window, gets the phone's.
 */
export const inPhoneFrame = (App: ComponentType) =>
  function PhoneFrame() {
    const [isWide] = useState(isWideWindow);
    const [address] = useState(() => window.location.href);
    useEffect(() => {
      // The page inside opens the link that the address carries. Left in this one, a reload would open it again.
      if (isWide) void getInitialURL();
    }, [isWide]);
    if (!isWide) return <App />;
    return (
      <div style={around}>
        <iframe
          title={document.title}
          src={address}
          allow="camera; geolocation; clipboard-read; clipboard-write"
          style={phone}
        />
      </div>
    );
  };
