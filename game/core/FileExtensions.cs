namespace Game.Core;

public static class FileExtensions
{
    /// <summary>Copies a folder with all below it, but nothing that is hidden.</summary>
    public static void CopyDirectory(string from, string to, bool overwrite = true)
    {
        var folder = new DirectoryInfo(from);
        if (!folder.Exists || IsHidden(folder))
            return;

        Directory.CreateDirectory(to);
        foreach (var entry in folder.EnumerateFileSystemInfos())
        {
            var target = Path.Combine(to, entry.Name);
            if (entry is DirectoryInfo)
                CopyDirectory(entry.FullName, target, overwrite);
            else if (!IsHidden(entry))
                File.Copy(entry.FullName, target, overwrite);
        }
    }

    /// <summary>Moves a file into the place of another.</summary>
    public static void Move(string from, string to) => File.Move(from, to, overwrite: true);

    static bool IsHidden(FileSystemInfo entry) => entry.Attributes.HasFlag(FileAttributes.Hidden);
}
