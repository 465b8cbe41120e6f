namespace Game.Fight.Rules;

/// <summary>
/// Names are made of what happened, the hand and who did it: "Block_Hook_L_PC". The most exact name that exists wins.
/// </summary>
public sealed partial class SequenceManager
{
    /// <summary>A sequence for both corners gets its boxers when it plays.</summary>
    public static bool IsShare(string name) =>
        !name.Contains("_PC", StringComparison.OrdinalIgnoreCase) && !name.Contains("_NPC", StringComparison.OrdinalIgnoreCase);

    public static List<string> GetSequenceName(string prefix, Character boxer, SideType side) =>
        GetSequenceName(prefix, GameManager.IsPlayer(boxer), side);

    public static List<string> GetSequenceName(string prefix, bool isPC, SideType side)
    {
        var (corner, hand) = (isPC ? "PC" : "NPC", GameManager.GetSideName(side));
        return side == SideType.Invalid
            ? [$"{prefix}_{corner}", prefix]
            : [$"{prefix}_{hand}_{corner}", $"{prefix}_{corner}", $"{prefix}_{hand}", prefix];
    }

    /// <summary>None of none.</summary>
    public static string? GetRandomSequenceName(string[] names) => names.Length > 0 ? RandomSource.looks.Pick(names) : null;

    /// <summary>Known already. Asking loads nothing.</summary>
    public bool IsExist(string name) => sequences.ContainsKey(name);

    public bool IsExist(string name, Character boxer, SideType side) => IsExist(name) || GetSequenceName(name, boxer, side).Exists(IsExist);

    public bool IsPlaying(string name) => sequences.TryGetValue(name, out var sequence) && sequence.isPlaying;

    public bool IsPlayingLayer(string layer) => playingList.ContainsKey(layer);

    public bool IsPlayingGameCamera() => playingList.Values.Any(MovesGameCamera);

    /// <summary>0 for a sequence that does not exist.</summary>
    public float GetDuration(string name) => GetSequence(name)?.duration ?? 0;

    /// <summary>Loads it when it is first asked for. What is missing is never looked for again.</summary>
    public Timeline? GetSequence(string? name)
    {
        if (string.IsNullOrEmpty(name) || unavailables.Contains(name))
            return null;

        if (sequences.TryGetValue(name, out var known))
            return known;

        var loaded = Load(name, null);
        if (loaded == null)
            unavailables.Add(name);

        return loaded;
    }

    public Timeline? FindSequence(string prefix, Character boxer, SideType side) =>
        First(GetSequenceName(prefix, boxer, side)) ?? (side == SideType.Invalid ? First(GetSequenceName(prefix, boxer, SideType.Left)) : null);

    public Timeline? FindSequence(string prefix, Character boxer, string suffix)
    {
        var corner = GameManager.IsPlayer(boxer) ? "PC" : "NPC";
        return First([$"{prefix}_{corner}_{suffix}", $"{prefix}_{corner}", prefix]);
    }

    public Timeline? FindSequence(AttackResult result) => result switch
    {
        { isDown: true } => GetHitSequence(result),
        { type: AttackResultType.Miss } => GetMissSequence(result),
        { type: AttackResultType.Block or AttackResultType.PerfectBlock } => GetBlockSequence(result),
        { type: AttackResultType.BlockBreak } => GetBlockBreakSequence(result),
        { type: AttackResultType.Hit or AttackResultType.Damaged or AttackResultType.MegaPunch } => GetHitSequence(result),
        _ => null,
    };

    Timeline? First(List<string> names) => names.Select(GetSequence).FirstOrDefault(sequence => sequence != null);

    /// <summary>The attack knows its sequences; a skill without any plays those of the plain punch.</summary>
    Timeline? GetHitSequence(AttackResult result)
    {
        if (!Shows(result.hitter) || AttackOf(result.hitter) is not { } attack)
            return null;

        var name = attack.GetSequenceName(result);
        return GetSequence(string.IsNullOrEmpty(name) ? AttackAttributeTable.instance?.Find(attack.type, attack.side)?.GetSequenceName(result) : name);
    }

    Timeline? GetBlockSequence(AttackResult result) =>
        Shows(result.hitter) && AttackOf(result.hitter) is { type: not AttackType.Invalid and var punch }
            ? FindSequence($"{result.type}_{punch}", result.hitter, result.hitter.curSide) : null;

    Timeline? GetBlockBreakSequence(AttackResult result) => Shows(result.hitter) ? FindSequence("BlockBreak", result.hitter, result.hitter.curSide) : null;

    Timeline? GetClinchMissSequence(AttackResult result) => GetSequence(GameManager.IsPlayer(result.hitter) ? "Miss_Clinch_PC" : "Miss_Clinch_NPC");

    /// <summary>A miss shows the evade, so here the other one has to be the player.</summary>
    Timeline? GetMissSequence(AttackResult result) =>
        (_ApplyEnemy || !GameManager.IsPlayer(result.hitter)) && AttackOf(result.hitter) is { type: var punch }
            ? FindSequence($"Miss_{punch}", result.hitter, result.hitter.curSide) : null;

    bool Shows(Character hitter) => _ApplyEnemy || GameManager.IsPlayer(hitter);

    static AttackAttribute? AttackOf(Character hitter) => hitter.curAttack ?? hitter.prevAttack;
}
