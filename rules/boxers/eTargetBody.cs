namespace Rules.Boxers;

/// <summary>The build of a body that a costume part fits.</summary>
public enum eTargetBody
{
    Light = 1, Middle, Heavy, all_Body,
}
