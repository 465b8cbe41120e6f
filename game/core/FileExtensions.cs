namespace Game.Core;

public static class FileExtensions
{
    /// <summary>Moves a file into the place of another.</summary>
    public static void Move(string from, string to) => File.Move(from, to, overwrite: true);
}
