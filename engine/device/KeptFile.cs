namespace Engine;

/// <summary>Files that must survive a crash in the middle of their writing.</summary>
public static class KeptFile
{
    static readonly HashSet<string> _held = [];

    /// <summary>Null if there is none, or if another program holds it.</summary>
    public static byte[]? Read(string file)
    {
        _held.Remove(file);
        try
        {
            return File.Exists(file) ? File.ReadAllBytes(file) : null;
        }
        catch (UnauthorizedAccessException e)
        {
            SetAside(file, e.Message);
            return null;
        }
        catch (IOException e)
        {
            Log.Warning($"{file} can't be read, so it stays as it is until the next start: {e.Message}");
            Hold(file);
            return null;
        }
    }

    /// <summary>Nobody knows what is in it, so nobody writes over it before it was read.</summary>
    public static void Hold(string file) => _held.Add(file);

    public static bool IsHeld(string file) => _held.Contains(file);

    /// <summary>Writes a new file beside the old one and then takes its place. False if the disk refuses.</summary>
    public static bool Write(string file, ReadOnlySpan<byte> bytes, bool onlyForUser = false)
    {
        if (IsHeld(file))
            return false;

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

    /// <summary>Where the disk refuses, it stays.</summary>
    public static void Delete(string file)
    {
        try
        {
            File.Delete(file);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error($"{file} can't be deleted: {e.Message}");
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
