namespace Engine;

public enum Alignment { Automatic, Left, Center, Right, Justified }

/// <summary>What happens to a text that does not fit its label.</summary>
public enum Overflow { ShrinkContent, ClampContent, ResizeFreely, ResizeHeight }

/// <summary>Copies of the text below it: one to the lower right, four at the corners, or eight all round.</summary>
public enum Effect { None, Shadow, Outline, Outline8 }

/// <summary>What is done to a text before it is laid out.</summary>
public enum Modifier { None, ToUppercase, ToLowercase, Custom = 255 }

/// <summary>Whether glyphs are drawn at the screen's own density.</summary>
public enum Crispness { Never, OnDesktop, Always }

/// <summary>The weight and slant of letters.</summary>
public enum FontStyle { Normal, Bold, Italic, BoldAndItalic, SemiBold }
