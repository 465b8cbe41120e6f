namespace Rules.Match.Replays;

/// <summary>One recorded match: who fought, where, how it was introduced, and everything that happened.</summary>
public sealed class NewReplayData
{
    /// <summary>The binary form wraps the text as one string, as .NET's old remoting format writes it.</summary>
    static readonly byte[] Head = [0, 1, 0, 0, 0, 255, 255, 255, 255, 1, 0, 0, 0, 0, 0, 0, 0, 6, 1, 0, 0, 0];
    const byte End = 11;

    [JsonAttrib(Name = "IS_VALID")] public bool IsValid;
    [JsonAttrib(Name = "PLAYER_PROFILE")] public MatchUserProfile? playerProfile;
    [JsonAttrib(Name = "ENEMY_PROFILE")] public MatchUserProfile? enemyProfile;
    [JsonAttrib(Name = "BACKGROUND_NAME")] public string? backgroundName;
    [JsonAttrib(Name = "STAGE_INTRO")] public string? stageIntroSequenceName;
    [JsonAttrib(Name = "INTRO_RINGGIRL")] public string? introRinggirlName;
    [JsonAttrib(Name = "INTRO_PLAYER")] public string? introPlayerName;
    [JsonAttrib(Name = "INTRO_NPC")] public string? introNpcName;
    [JsonAttrib(Name = "RECORDS")] public List<NewReplayRecordEvent>? records;

    public NewReplayData()
    {
    }

    public NewReplayData(MatchUserProfile? playerProfile, MatchUserProfile? enemyProfile, string backgroundName) =>
        (this.playerProfile, this.enemyProfile, this.backgroundName, records) = (playerProfile, enemyProfile, backgroundName, []);

    /// <summary>Whether it can be played.</summary>
    public bool Validate() => records is { Count: > 0 } && playerProfile?.Skills != null && enemyProfile?.SkillSlots != null;

    public void SetValidateFlag() => IsValid = Validate();

    public static NewReplayData? LoadReplayJson(string json, out string errorMessage)
    {
        errorMessage = "";
        return JsonMapper.ToObject<NewReplayData>(json);
    }

    /// <summary>Reads both forms; null with the reason when it can't.</summary>
    public static NewReplayData? LoadReplayFile(string fileName, out string errorMessage)
    {
        try
        {
            var bytes = File.ReadAllBytes(fileName);
            return LoadReplayJson(bytes is [(byte)'{', ..] ? Encoding.UTF8.GetString(bytes) : Unwrap(bytes), out errorMessage);
        }
        catch (Exception e)
        {
            errorMessage = e.Message;
            return null;
        }
    }

    public static string SaveReplayFile(string fileName, NewReplayData data)
    {
        try
        {
            using var writer = new BinaryWriter(File.Create(fileName));
            writer.Write(Head);
            writer.Write(JsonMapper.ToJson(data));
            writer.Write(End);
            return "success";
        }
        catch (Exception e)
        {
            return $"[Error] Replay FileSaver: {e.Message}";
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
