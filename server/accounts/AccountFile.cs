using System.Data;
using System.Text;
using System.Text.Json;
using Microsoft.Data.Sqlite;

namespace Server;

/// <summary>
/// The file with all progress. One server works on it at a time. Each good start and each good end leave a copy; when the file is damaged, it is kept for
/// those who can mend it, and the game goes on from the copy.
/// </summary>
sealed class AccountFile : IDisposable
{
    const int Corrupt = 11, NoDatabase = 26;

    static readonly UTF8Encoding _strict = new(encoderShouldEmitUTF8Identifier: false, throwOnInvalidBytes: true);

    readonly FileStream? inUse;

    AccountFile(string file, FileStream? inUse) => (Name, this.inUse) = (file, inUse);

    public SqliteConnection Database { get; private set; } = null!;

    /// <summary>When the copy was made that the game goes on from; none when nothing was damaged.</summary>
    public DateTime? RestoredFrom { get; private set; }

    string Name { get; }
    string Copy => $"{Name}.copy";

    /// <exception cref="StartFault">Another game uses it, or the disk refuses.</exception>
    public static AccountFile Open(string name)
    {
        if (name == ":memory:")
            return new(name, null) { Database = Connect(name) };

        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(name))!);
            var file = new AccountFile(name, Lock($"{name}.lock"));
            try
            {
                file.Open();
                return file;
            }
            catch
            {
                file.Dispose();
                throw;
            }
        }
        catch (Exception fault) when (fault is not StartFault and (IOException or UnauthorizedAccessException or SqliteException))
        {
            throw new StartFault(StartFaultKind.NoFolder, name, fault.Message);
        }
    }

    public void Dispose()
    {
        try
        {
            if (inUse != null && Database is { State: ConnectionState.Open })
                KeepCopy();
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException or SqliteException)
        {
            // The older copy stays.
        }
        Database?.Dispose();
        inUse?.Dispose();
    }

    void Open()
    {
        try
        {
            Database = Connect(Name);
        }
        catch (SqliteException fault) when (fault.SqliteErrorCode is Corrupt or NoDatabase)
        {
            var hasCopy = File.Exists(Copy);
            foreach (var part in new[] { "", "-wal", "-shm" })
                if (File.Exists(Name + part))
                    File.Move(Name + part, $"{Name}.damaged{part}", overwrite: true);
            if (hasCopy)
                File.Copy(Copy, Name);
            RestoredFrom = hasCopy ? File.GetLastWriteTimeUtc(Copy) : DateTime.MinValue;
            Database = Connect(Name);
        }
        KeepCopy();
    }

    void KeepCopy()
    {
        var fresh = $"{Copy}.new";
        File.Delete(fresh);
        using (var copy = Database.CreateCommand())
        {
            copy.CommandText = "vacuum into $file";
            copy.Parameters.AddWithValue("$file", fresh);
            copy.ExecuteNonQuery();
        }
        File.Move(fresh, Copy, overwrite: true);
    }

    /// <summary>Reads all of it, so that a damage shows now and not in the middle of a match.</summary>
    static SqliteConnection Connect(string name)
    {
        var database = new SqliteConnection(new SqliteConnectionStringBuilder { DataSource = name, Pooling = false }.ConnectionString);
        try
        {
            database.Open();
            using var command = database.CreateCommand();
            command.CommandText = "pragma quick_check(1)";
            if (command.ExecuteScalar() is not "ok" || !IsReadable(command))
                throw new SqliteException("It is damaged", Corrupt);

            command.CommandText = "pragma journal_mode = wal; pragma synchronous = normal";
            command.ExecuteNonQuery();
            return database;
        }
        catch
        {
            database.Dispose();
            throw;
        }
    }

    /// <summary>The database looks after its own pages only, not after what long records hold.</summary>
    static bool IsReadable(SqliteCommand command)
    {
        command.CommandText = "select 1 from sqlite_master where name = 'records'";
        if (command.ExecuteScalar() == null)
            return true;

        command.CommandText = "select cast(data as blob) from records";
        using var records = command.ExecuteReader();
        try
        {
            while (records.Read())
            {
                var text = (byte[])records[0];
                _strict.GetCharCount(text);
                for (var reader = new Utf8JsonReader(text, new JsonReaderOptions { MaxDepth = 200 }); reader.Read();)
                {
                }
            }
            return true;
        }
        catch (Exception fault) when (fault is System.Text.Json.JsonException or DecoderFallbackException)
        {
            return false;
        }
    }

    static FileStream Lock(string name)
    {
        try
        {
            return new(name, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
        }
        catch (IOException) when (File.Exists(name))
        {
            throw new StartFault(StartFaultKind.InUse, name, "Another server works in this folder.");
        }
    }
}
