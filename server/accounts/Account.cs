namespace Server;

/// <summary>
/// What the server keeps about one player: one record for each type that features ask for. A record travels through the same
/// mapper as answers do, so its kept members carry <see cref="JsonAttrib"/>, and new members read as their default.
/// </summary>
public sealed class Account
{
    readonly Dictionary<string, object> records = [];
    readonly HashSet<string> changed = [];

    /// <summary>What the running request has looked at, for <see cref="FindsLostChanges"/>.</summary>
    readonly HashSet<string> seen = [];

    /// <summary>Most look only at a record or two of somebody else, so these come one by one. Whoever asks for more gets all at once.</summary>
    const int Few = 6;

    /// <summary>Whoever changes a record that he got only for reading finds out in the tests, not after a restart. It takes too long for a server.</summary>
    public static bool FindsLostChanges { get; set; }

    /// <summary>The texts of records, as far as they were read; none for what the account doesn't have.</summary>
    Dictionary<string, string?> stored;
    bool isWhole;
    Session? session, savedSession;
    bool sessionChanged;

    /// <param name="stored">What the account begins with; none where the store knows it.</param>
    internal Account(long memberIdx, Session? session, AccountStore home, Dictionary<string, string?>? stored = null)
    {
        (MemberIdx, Home) = (memberIdx, home);
        this.session = savedSession = session;
        (this.stored, isWhole) = (stored ?? [], stored != null);
    }

    public long MemberIdx { get; }

    /// <summary>When the running request came, or what happens now happened.</summary>
    public DateTime Now => Home.Now;

    public People People => Home.People;

    internal AccountStore Home { get; }

    /// <summary>The number of the last look at it, of all looks at accounts.</summary>
    internal long LastLook { get; set; }

    /// <summary>By which the running request is paid for; none beside one, or where the player saw no price.</summary>
    internal SeenPrice? Seen { get; set; }

    /// <summary>A record to read, new when the account has none. Changes to it are lost.</summary>
    public T Get<T>() where T : class, new()
    {
        var name = typeof(T).Name;
        if (FindsLostChanges)
            seen.Add(name);
        if (records.TryGetValue(name, out var known))
            return (T)known;

        var text = TextOf(name);
        var record = text == null ? new T() : KeptRecords.Read<T>(text);
        records[name] = record;

        // An older program wrote it without the members that are new, which is no change.
        if (FindsLostChanges && text != null)
            stored[name] = JsonMapper.ToJson(record);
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

    internal bool HasChanges => changed.Count > 0 || sessionChanged;

    /// <summary>The running request was sent beside the queue, so its answer may come after later ones.</summary>
    internal bool IsAskedBeside { private get; set; }

    /// <summary>Records of which such answers have left it to the queue's next one to tell.</summary>
    internal HashSet<string> Untold { get; } = [];

    /// <summary>Whether the player is to be told that a record has changed.</summary>
    public bool HasChanged<T>() => (changed.Contains(typeof(T).Name) || Untold.Contains(typeof(T).Name)) && CanTell<T>();

    /// <summary>Whether this answer may tell of a record: a late one would bring back the gold from before a prize. Then the next one is asked for it.</summary>
    public bool CanTell<T>()
    {
        if (IsAskedBeside)
            Untold.Add(typeof(T).Name);
        return !IsAskedBeside;
    }

    /// <summary>The texts of the changed records; from then on they count as saved.</summary>
    internal IEnumerable<(string Name, string Text)> TakeChanges()
    {
        if (FindsLostChanges)
            CheckTheOthers();
        foreach (var name in changed)
            yield return (name, (stored[name] = JsonMapper.ToJson(records[name]))!);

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
        (stored, isWhole, session, sessionChanged) = ([], false, savedSession, false);
    }

    /// <summary>Takes the records of another account that it has none of.</summary>
    internal void TakeMissing(Account another)
    {
        foreach (var name in another.changed.Where(name => TextOf(name) == null))
        {
            records[name] = another.records[name];
            changed.Add(name);
        }
    }

    string? TextOf(string name)
    {
        if (isWhole || stored.ContainsKey(name))
            return stored.GetValueOrDefault(name);

        if (stored.Count < Few)
            return stored[name] = Home.ReadRecord(MemberIdx, name);

        foreach (var (other, known) in Home.ReadRecords(MemberIdx))
            stored.TryAdd(other, known);
        isWhole = true;
        return stored.GetValueOrDefault(name);
    }

    void CheckTheOthers()
    {
        foreach (var name in seen.Except(changed))
            if (records.TryGetValue(name, out var record) && JsonMapper.ToJson(record) is var text
                && text != (stored.GetValueOrDefault(name) ?? JsonMapper.ToJson(Activator.CreateInstance(record.GetType()))))
                throw new InvalidOperationException($"{name} was changed, but got by Get and not by Change");
        seen.Clear();
    }
}
