namespace Engine;

/// <summary>Files that must survive a crash in the middle of their writing.</summary>
static class KeptFile
{
    /// <summary>Null if there is none.</summary>
    public static byte[]? Read(string file)
    {
        try
        {
            return File.Exists(file) ? File.ReadAllBytes(file) : null;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error($"{file} can't be read: {e.Message}");
            return null;
        }
    }

    /// <summary>Writes a new file beside the old one and then takes its place. False if the disk refuses.</summary>
    public static bool Write(string file, ReadOnlySpan<byte> bytes, bool onlyForUser = false)
    {
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
            if (onlyForUser && !OperatingSystem.IsWindows())
                options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;

            var fresh = $"{file}.new";
            File.Delete(fresh);
            using (var stream = new FileStream(fresh, options))
            {
                stream.Write(bytes);
                stream.Flush(flushToDisk: true);
            }
            if (Directory.Exists(file))
                Directory.Move(file, $"{file}.damaged-{DateTime.UtcNow.Ticks}");
            File.Move(fresh, file, overwrite: true);
            return true;
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error($"{file} can't be written: {e.Message}");
            return false;
        }
    }

    /// <summary>Keeps a damaged file for those who can mend it, and makes room for a new one.</summary>
    public static void SetAside(string file, string reason)
    {
        Log.Warning($"{file} is damaged ({reason}). It is kept as {Path.GetFileName(file)}.damaged, and a new one begins.");
        try
        {
            File.Move(file, $"{file}.damaged", overwrite: true);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error($"{file} can't be moved: {e.Message}");
        }
    }
}
