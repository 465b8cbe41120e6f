namespace Game.Fight.Boxer;

/// <summary>What a boxer learned by fighting: abilities that certain moments of a match switch on and off.</summary>
public sealed partial class MasterySystem(Character boxer) : CharacterComponent(boxer), MatchEventHandler
{
    readonly Dictionary<eMasteryAbilityType, List<float>> _active = [];

    /// <summary>The sum of what is switched on; 0 without any.</summary>
    public float GetMasteryAbilityValue(eMasteryAbilityType type) => _active.TryGetValue(type, out var values) ? values.Sum() : 0;

    /// <summary>Flat pairs of attack type and value, for some abilities triples.</summary>
    public List<float>? GetMasteryAbilityValueList(eMasteryAbilityType type) => _active.GetValueOrDefault(type);

    public override void Reset() => _active.Clear();

    public void OnStartGame(MatchType type) { }

    public void OnRefreshEvent() { }

    public void OnDetachEvent() { }

    public void OnAttachEvent() { }

    public void OnEndGame() => _active.Clear();
}
