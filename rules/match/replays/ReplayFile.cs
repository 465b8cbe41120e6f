namespace Rules.Match.Replays;

/// <summary>A recorded match in a file: its text, or that text as the one string of .NET's old remoting format. The first letter tells which, not the file's name.</summary>
public static class ReplayFile
{
    static readonly byte[] Head = [0, 1, 0, 0, 0, 255, 255, 255, 255, 1, 0, 0, 0, 0, 0, 0, 0, 6, 1, 0, 0, 0];
    const byte End = 11;

    /// <summary>Answers "success", or what went wrong.</summary>
    public static string Save(string fileName, object record)
    {
        try
        {
            using var writer = new BinaryWriter(File.Create(fileName));
            writer.Write(Head);
            writer.Write(JsonMapper.ToJson(record));
            writer.Write(End);
            return "success";
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or ArgumentException)
        {
            return $"[Error] Replay FileSaver: {e.Message}";
        }
    }

    /// <summary>None, with the reason, when it can't be read.</summary>
    public static T? Load<T>(string fileName, out string errorMessage)
        where T : class
    {
        errorMessage = "";
        try
        {
            var bytes = File.ReadAllBytes(fileName);
            return JsonMapper.ToObject<T>(bytes is [(byte)'{', ..] ? Encoding.UTF8.GetString(bytes) : Unwrap(bytes));
        }
        catch (Exception e)
        {
            errorMessage = e.Message;
            return null;
        }
    }

    static string Unwrap(byte[] bytes)
    {
        if (!bytes.AsSpan().StartsWith(Head))
            throw new InvalidDataException("This is no replay.");
        using var reader = new BinaryReader(new MemoryStream(bytes, Head.Length, bytes.Length - Head.Length));
        return reader.ReadString();
    }
}
