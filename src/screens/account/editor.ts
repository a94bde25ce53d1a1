import { type UserAnswer } from '@/core/store/user/actions';

export type Editable = Pick<UserAnswer, 'name' | 'lastName' | 'email' | 'gender' | 'birthday'>;

export interface EditorProps {
  user: { [Field in keyof Editable]?: Editable[Field] | null };
  save: (record: Editable) => Promise<void>;
  loading: boolean;
  setLoading: (loading: boolean) => void;
  /** What the opener has to say about the field. */
  message: string;
  fieldTitle: string;
  isOverlay: boolean;
}
