namespace Server;

/// <summary>
/// What the server keeps about one player: one record for each type that features ask for. A record travels through the same
/// mapper as answers do, so its kept members carry <see cref="JsonAttrib"/>, and new members read as their default.
/// </summary>
public sealed class Account
{
    readonly Dictionary<string, object> records = [];
    readonly HashSet<string> changed = [];

    /// <summary>The texts of all records, once somebody has asked for one.</summary>
    Dictionary<string, string>? stored;
    Session? session, savedSession;
    bool sessionChanged;

    /// <param name="stored">What the account begins with; none where the store knows it.</param>
    internal Account(long memberIdx, Session? session, AccountStore home, Dictionary<string, string>? stored = null)
    {
        (MemberIdx, Home) = (memberIdx, home);
        this.session = savedSession = session;
        this.stored = stored;
    }

    public long MemberIdx { get; }

    /// <summary>When the running request came, or what happens now happened.</summary>
    public DateTime Now => Home.Now;

    public People People => Home.People;

    internal AccountStore Home { get; }

    Dictionary<string, string> Stored => stored ??= Home.ReadRecords(MemberIdx);

    /// <summary>By which the running request is paid for; none beside one, or where the player saw no price.</summary>
    internal SeenPrice? Seen { get; set; }

    /// <summary>A record to read, new when the account has none. Changes to it are lost.</summary>
    public T Get<T>() where T : class, new()
    {
        var name = typeof(T).Name;
        if (records.TryGetValue(name, out var known))
            return (T)known;

        var record = Stored.TryGetValue(name, out var text) ? KeptRecords.Read<T>(text) : new T();
        records[name] = record;

        // An older program wrote it without the members that are new.
        if (text != null)
            Stored[name] = JsonMapper.ToJson(record);
        return record;
    }

    /// <summary>A record to change. It is saved together with the answer.</summary>
    public T Change<T>() where T : class, new()
    {
        changed.Add(typeof(T).Name);
        return Get<T>();
    }

    /// <summary>The login in force, none after a logout.</summary>
    internal Session? Session
    {
        get => session;
        set => (session, sessionChanged) = (value, true);
    }

    internal bool HasChanges => changed.Count > 0;

    /// <summary>Whether the running request has changed a record.</summary>
    public bool HasChanged<T>() => changed.Contains(typeof(T).Name);

    /// <summary>The texts of the changed records; from then on they count as saved.</summary>
    internal IEnumerable<(string Name, string Text)> TakeChanges()
    {
        CheckTheOthers();
        foreach (var name in changed)
            yield return (name, Stored[name] = JsonMapper.ToJson(records[name]));

        changed.Clear();
    }

    internal bool TakeSession(out Session? changedSession)
    {
        (changedSession, savedSession, var changed) = (session, session, sessionChanged);
        sessionChanged = false;
        return changed;
    }

    /// <summary>Takes back all that was changed since it was saved. Whoever holds the account goes on with it, but asks for its records anew.</summary>
    internal void Restore()
    {
        records.Clear();
        changed.Clear();
        (stored, session, sessionChanged) = (null, savedSession, false);
    }

    /// <summary>Whoever changes a record that they got only for reading finds out while developing, not after a restart.</summary>
    [System.Diagnostics.Conditional("DEBUG")]
    internal void CheckTheOthers()
    {
        foreach (var (name, record) in records)
            if (!changed.Contains(name) && JsonMapper.ToJson(record) is var text
                && text != Stored.GetValueOrDefault(name, JsonMapper.ToJson(Activator.CreateInstance(record.GetType()))))
                throw new InvalidOperationException($"{name} was changed, but got by Get and not by Change");
    }
}
