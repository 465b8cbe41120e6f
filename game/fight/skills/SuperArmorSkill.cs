namespace Game.Fight.Skills;

/// <summary>While it is on, punches hurt the boxer but don't stop him. Each one makes him flash.</summary>
public sealed class SuperArmorSkill(Character target)
{
    Action? _onColorAnimRestoreEnd;

    public bool active { get; private set; }

    public void Start(bool megapunch) => Switch(true, megapunch);

    public void End(bool megapunch)
    {
        _onColorAnimRestoreEnd = null;
        Switch(false, megapunch);
    }

    /// <summary>Shows that he took a hit. The callback comes when he looks as before.</summary>
    public void ApplySuperArmorHit(Action? onColorAnimRestoreEnd, string? effectName)
    {
        _onColorAnimRestoreEnd = onColorAnimRestoreEnd ?? _onColorAnimRestoreEnd;
        if (!Constants.available || Constants.instance is not { } look)
        {
            _onColorAnimRestoreEnd?.Invoke();
            return;
        }

        // A record tells of the effect by itself.
        if (look._SuperArmorSpawnEffect && !GameManager.isNewReplayPlaying)
            BuffStage.PlayEffect(target, string.IsNullOrEmpty(effectName) ? look._SuperArmorSpawnPrefabName : effectName);
        if (look._SuperArmorShake)
            target.Shake(look._SuperArmorShakeRange, look._SuperArmorShakeDuration, true);
        BuffStage.FlashArmor(target, look, () => _onColorAnimRestoreEnd?.Invoke());
        SoundManager.OnSuperArmorHit();
        BoxerRecords.Add(NewReplayEventType.ApplySuperArmorHit, target);
    }

    void Switch(bool on, bool megapunch)
    {
        active = on;
        InGameEventBusManager.Instance.FireEvent(new eInGameEvent.OnSuperArmorOnOff(target, on, megapunch));
    }
}
