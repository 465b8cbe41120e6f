namespace Rules.Tables;

public static partial class XmlUtil
{
    /// <summary>Gzip makes nothing smaller than that, so a damaged length can't ask for all memory.</summary>
    const long MaxCompression = 1100;

    /// <summary>No table has a tenth of it. One from outside could fill all memory, and many are read side by side.</summary>
    const long LongestTable = 32 << 20;

    /// <summary>Reads all enciphered files of a folder. A file that can't be read is reported, and the next one follows.</summary>
    public static void DecryptDeserializeAll(string path, string extName, UsingFlags flag, string keyString, out StringBuilder message)
    {
        message = BeginLoad(flag);
        foreach (var type in GetTableClasses(flag))
            Load(type, path, extName, keyString, message);
    }

    /// <summary>The same, with the files spread over all cores.</summary>
    public static void ParallelDecryptDeserializeAll(string path, string extName, UsingFlags flag, string keyString, out StringBuilder message)
    {
        var report = BeginLoad(flag);
        Parallel.ForEach(GetTableClasses(flag), type =>
        {
            var line = new StringBuilder();
            Load(type, path, extName, keyString, line);
            lock (report)
                report.Append(line);
        });
        message = report;
    }

    /// <summary>Reads all plain documents of a folder.</summary>
    public static void DeserializeAll(string path, UsingFlags flag, out StringBuilder message)
    {
        message = BeginLoad(flag);
        foreach (var type in GetTableClasses(flag))
            Load(type, path, "xml", "", message);
    }

    /// <summary>Takes what was read before in place of files.</summary>
    public static void Use(UsingFlags flag, IEnumerable<object> containers)
    {
        _ = BeginLoad(flag);
        foreach (var container in containers)
            Register(container.GetType(), container);
    }

    /// <summary>
    /// Reads the plain documents of a folder beside those that are loaded, and gives a digest of them all. The first file that can't
    /// be read ends it with an error that holds the whole report.
    /// </summary>
    public static void DeserializeAll(string path, UsingFlags flag, StringBuilder message, out string hash)
    {
        var digests = new StringBuilder();
        foreach (var type in GetTableClasses(flag).Where(type => CheckStringOption(GetAttribute<StringOptionAttribute>(type))))
        {
            var fileName = FileNameOf(type, "xml");
            try
            {
                var container = Deserialize(type, Path.Combine(path, fileName), out var digest);
                Register(type, container, replace: false);
                digests.Append(digest);
                message.Append($"Deserialize Success, {fileName}\n");
            }
            catch (Exception e)
            {
                message.Append($"Deserialize Failed, Container:{fileName}, Message:{e}");
                throw new TableException(message.ToString(), e);
            }
        }

        hash = digests.ToString(0, 32);
    }

    /// <summary>Reads one enciphered file. A document that does not fit gives none, and its fault is kept for the report.</summary>
    public static object? DecryptDeserialize(Type type, string pathName, string resourceKey)
    {
        var document = ReadAllBytes(pathName, resourceKey, unzip: true);
        try
        {
            return TableXml.Read(type, new MemoryStream(document));
        }
        catch (TableException e)
        {
            errorStringDict[type] = e.Message;
            return null;
        }
    }

    public static T? DecryptDeserialize<T>(string pathName, string keyString)
        where T : class => (T?)DecryptDeserialize(typeof(T), pathName, keyString);

    /// <summary>Reads the enciphered file of a container from a folder; none, and a line in the report, when it can't be read.</summary>
    public static T? DecryptDeserialize<T>(string path, string extName, string resourceKey, StringBuilder message)
        where T : class
    {
        var fileName = FileNameOf(typeof(T), extName);
        try
        {
            var document = ReadAllBytes(Path.Combine(path, fileName), resourceKey, unzip: true);
            var container = (T)TableXml.Read(typeof(T), new MemoryStream(document));
            message.Append($"Deserialize Success, {fileName}\n");
            return container;
        }
        catch (Exception e)
        {
            message.Append($"Deserialize Failed, Container:{fileName}, Message:{e}");
            return null;
        }
    }

    /// <summary>Reads one plain document.</summary>
    public static object Deserialize(Type type, string filename)
    {
        using var file = File.OpenRead(filename);
        return TableXml.Read(type, file);
    }

    /// <summary>Reads one plain document and tells its MD5 digest.</summary>
    public static object Deserialize(Type type, string filename, out string hash)
    {
        using var file = File.OpenRead(filename);
        hash = QuorinHashAlgorithm.ComputeHashToBase64String(HashAlgorithmType.MD5, file);
        file.Position = 0;
        return TableXml.Read(type, file);
    }

    public static T Deserialize<T>(string filename) => (T)Deserialize(typeof(T), filename);

    /// <summary>Reads a document that is enciphered with DES under a key of eight letters.</summary>
    public static T Deserialize<T>(string filename, string encryptionKey)
    {
        var key = Encoding.ASCII.GetBytes(encryptionKey);
        using var cipher = new QuorinSymmetricAlgorithm(KeyPairAlgorithmType.DES, EncodingType.ASCII, key, key);
        using var document = cipher.CreateDecryptStream(File.OpenRead(filename));
        return (T)TableXml.Read(typeof(T), document);
    }

    public static string Deserialize(string filename) => File.ReadAllText(filename);

    /// <summary>Reads one of the game's own tables, which are packed without a cipher.</summary>
    /// <param name="skipped">Hears of each row that names something unknown; the others are read.</param>
    public static object ReadPlain(Type type, string pathName, Action<string>? skipped = null) =>
        TableXml.Read(type, new MemoryStream(DecompressGZip(File.ReadAllBytes(pathName))), skipped);

    public static byte[] ReadAllBytes(string path, string resourceKey, bool unzip)
    {
        using var cipher = CreateEncryptAlgorithm(resourceKey);
        var block = Decrypt(File.ReadAllBytes(path), cipher);
        return unzip ? DecompressGZip(block) : block;
    }

    /// <summary>The cipher of the table files. 16 bytes of the resource key are its key, the next 8 its start block.</summary>
    public static QuorinSymmetricAlgorithm CreateEncryptAlgorithm(string resourceKey)
    {
        var bytes = Encoding.UTF8.GetBytes(resourceKey);
        return bytes.Length >= 24
            ? new QuorinSymmetricAlgorithm(KeyPairAlgorithmType.RC2, EncodingType.UTF8, bytes[..16], bytes[16..24])
            : throw new TableException("the resource key is too short");
    }

    public static byte[] Decrypt(byte[] bytes, QuorinSymmetricAlgorithm cipher)
    {
        var length = LengthOf(bytes, bytes.Length - 4);
        try
        {
            using var stream = cipher.CreateDecryptStream(new MemoryStream(bytes, 4, bytes.Length - 4));
            return ReadWhole(stream, length);
        }
        catch (CryptographicException e)
        {
            throw new TableException("it is damaged, or was enciphered with another key", e);
        }
    }

    public static byte[] DecompressGZip(byte[] bytes)
    {
        var length = LengthOf(bytes, Math.Min(LongestTable, bytes.Length * MaxCompression));
        try
        {
            using var stream = new GZipStream(new MemoryStream(bytes, 4, bytes.Length - 4), CompressionMode.Decompress);
            return ReadWhole(stream, length);
        }
        catch (InvalidDataException e)
        {
            throw new TableException("it is damaged, or was enciphered with another key", e);
        }
    }

    /// <summary>Whether a file is wanted: texts are read in the current language only.</summary>
    public static bool CheckStringOption(StringOptionAttribute? option) =>
        option is null || (StringTable.Language & option.Language) == option.Language;

    /// <summary>Adds the texts of one language to those that the string table is built from.</summary>
    public static void ApplyStringOption(object? instance, StringOptionAttribute option)
    {
        if (instance is not StringBaseContainer texts)
            return;

        if (GetContainer(typeof(StringContainer)) is not StringContainer all)
            Register(typeof(StringContainer), all = new StringContainer());
        lock (all)
            all.Items.Add(option.Language, texts.Items);
    }

    static StringBuilder BeginLoad(UsingFlags flag)
    {
        lock (containerList)
            containerList.Clear();
        lock (_faults)
            _faults.Clear();
        _deserializedFlag = flag;
        return new StringBuilder();
    }

    static void Load(Type type, string path, string extName, string keyString, StringBuilder message)
    {
        if (!CheckStringOption(GetAttribute<StringOptionAttribute>(type)))
            return;

        var fileName = FileNameOf(type, extName);
        var pathName = Path.Combine(path, fileName);
        try
        {
            var instance = keyString.Length > 0 ? DecryptDeserialize(type, pathName, keyString) : Deserialize(type, pathName);
            Register(type, instance);
            if (instance is not null)
            {
                message.Append($"Deserialize Success, {fileName}\n");
                return;
            }

            var error = errorStringDict.GetValueOrDefault(type);
            message.Append($"Deserialize Failed, instance is null, Container:{fileName}, Error{error}\n");
            AddFault(fileName, error ?? "");
        }
        catch (Exception e)
        {
            message.Append($"Deserialize Failed, Container:{fileName}, Message:{e}");
            if (keyString.Length > 0 && errorStringDict.TryGetValue(type, out var error))
                message.Append($", Error{error}");
            AddFault(fileName, e is FileNotFoundException or DirectoryNotFoundException ? "it is missing" : e.Message);
        }
    }

    static void Register(Type type, object? container, bool replace = true)
    {
        if (GetAttribute<StringOptionAttribute>(type) is { } option)
        {
            ApplyStringOption(container, option);
            return;
        }

        lock (containerList)
        {
            if (replace)
                containerList[type] = container;
            else
                containerList.Add(type, container);
        }
    }

    static int LengthOf(byte[] bytes, long max) =>
        bytes.Length >= 4 && BinaryPrimitives.ReadInt32LittleEndian(bytes) is var length && length >= 0 && length <= max
            ? length
            : throw new TableException("it is damaged: it can't be as long as it says");

    static byte[] ReadWhole(Stream stream, int length)
    {
        var bytes = new byte[length];
        return stream.ReadAtLeast(bytes, length, throwOnEndOfStream: false) == length
            ? bytes
            : throw new TableException("it is damaged: it ends too early");
    }
}
