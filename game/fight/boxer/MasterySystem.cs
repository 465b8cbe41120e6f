using static Rules.Boxers.eMasteryAbilityType;

namespace Game.Fight.Boxer;

/// <summary>What a boxer learned by fighting: abilities that certain moments of a match switch on and off.</summary>
public sealed class MasterySystem(Character boxer) : CharacterComponent(boxer), MatchEventHandler
{
    readonly HashSet<CharacterMasteryAbilityData> _active = [];

    List<CharacterMasteryData> _masteries = [];
    int _characterId;

    /// <summary>Gives a boxer of the player what he uses.</summary>
    /// <param name="isForceApplyData">Also when nothing but his choice has changed.</param>
    public void ApplyMasteryData(int characterID, bool isForceApplyData)
    {
        if (characterID == _characterId && !isForceApplyData)
            return;

        Apply(CharacterMasteryManager.instance.GetEquippedMasteryList(characterID));
        _characterId = characterID;
    }

    public void ApplyMasteryData(List<CharacterMasteryInfo> masteries) => Apply(CharacterMasteryTable.Instance.GetCharacterMasteryDataListByInfoList(masteries));

    public void ApplyMasteryData(List<int> masteries) => Apply([.. masteries.Select(CharacterMasteryTable.Instance.GetCharacterMasteryData).OfType<CharacterMasteryData>()]);

    /// <summary>The sum of what is switched on; 0 without any.</summary>
    public float GetMasteryAbilityValue(eMasteryAbilityType type) => _active.Count == 0 ? 0 : ValuesOf(type).Sum();

    /// <summary>Flat pairs of attack type and value, for some abilities triples.</summary>
    public List<float>? GetMasteryAbilityValueList(eMasteryAbilityType type) => _active.Count == 0 ? null : [.. ValuesOf(type)];

    /// <summary>Some masteries act only against a body of one kind.</summary>
    /// <param name="ofBodies">The triggers that ask for it.</param>
    /// <param name="holds">All that hold now.</param>
    public void OnOpponentChanged(List<int> ofBodies, List<int> holds)
    {
        foreach (var mastery in _masteries.Where(mastery => mastery.PublicSkillTriggerIdList.Exists(ofBodies.Contains)))
        {
            var abilities = CharacterMasteryTable.Instance.AbilitiesOf(mastery).ToList();
            abilities.ForEach(ability => _active.Remove(ability));
            if (mastery.PublicSkillTriggerIdList.TrueForAll(holds.Contains))
                abilities.ForEach(SwitchOn);
        }
    }

    public override void Reset() => _active.Clear();

    public override void OnDestory() => OnDetachEvent();

    public void OnStartGame(MatchType type) { }

    public void OnRefreshEvent() => OnAttachEvent();

    public void OnDetachEvent() => InGameEventBusManager.Instance.RemoveEventSubscribe<eInGameEvent.OnPublicSkillTrigger>(OnEventPublicSkillTrigger);

    public void OnAttachEvent() => InGameEventBusManager.Instance.AddEventSubscribe<eInGameEvent.OnPublicSkillTrigger>(OnEventPublicSkillTrigger);

    public void OnEndGame() => _active.Clear();

    void Apply(List<CharacterMasteryData>? masteries)
    {
        (_masteries, _characterId) = (masteries ?? [], 0);
        _active.Clear();
    }

    void OnEventPublicSkillTrigger(eInGameEvent.OnPublicSkillTrigger e)
    {
        if (!ReferenceEquals(e.Boxer, target) || _masteries.Count == 0)
            return;

        if (PublicSkillTriggerManager.IsOffTrigger(e.Type))
            CharacterMasteryTable.Instance.GetMasteryAbilityDataListByOffTriggerIDList(_masteries, e.TriggerIds)?.ForEach(ability => _active.Remove(ability));
        else
            CharacterMasteryTable.Instance.GetMasteryAbilityDataListByTriggerIDList(_masteries, e.TriggerIds)?.ForEach(SwitchOn);
    }

    /// <summary>Buffs and charges come at once, all else lasts until something switches it off.</summary>
    void SwitchOn(CharacterMasteryAbilityData ability)
    {
        switch (ability.MasteryAbilityType)
        {
            case BUFF:
                foreach (var buff in ability.SkillAbilityList.Select(SkillTable.Instance.GetBuffItemData).OfType<BuffItemData>())
                {
                    if (ability.MasteryAbilityTarget == eMasteryAbilityTarget.Myself)
                        target.skillSystem?.AddBuff(buff, ability.SkillAbilityLv);
                    else
                        target.skillSystem?.AddBuffByOutside(buff, ability.SkillAbilityLv);
                }

                break;
            case MASTERY_CHARGE_RAGE_PCT_VALUE: target.RageSystem?.AddRageGauge(ValuesOf(ability).Sum(), isAddForce: false); break;
            case MASTERY_CHARGE_DP_PCT_VALUE when !target.IsRecoveryBlock(): target.ProcRecovery(0, ValuesOf(ability).Sum() * target.maxHP); break;
            case MASTERY_CHARGE_DP_PCT_VALUE: break;
            default: _active.Add(ability); break;
        }
    }

    IEnumerable<float> ValuesOf(eMasteryAbilityType type) => _active.Where(ability => ability.MasteryAbilityType == type).SelectMany(ValuesOf);

    static IEnumerable<float> ValuesOf(CharacterMasteryAbilityData ability) =>
        ability.SkillAbilityList.Select(id => SkillTable.Instance.GetSkillAbilityItemData(id, ability.SkillAbilityLv)?.AbilityValue ?? 0);
}
