namespace Game.Match.Hud;

/// <summary>A number of the match in large digits: seconds left, the round, or hits in a row.</summary>
public sealed class UINumberSpriteUpdater : SceneComponent
{
    public enum eNumberSpriteType
    {
        ROUND_LEFT_TIME, ROUND_NUMBER, COUNT_DOWN, COMBO_COUNT,
    }

    int? _oldValue;

    public UILabel _label = null!;
    public eNumberSpriteType _type;

    static int Combo => GameManager.GetGameMode<NewReplayMode>()?.GetComboCount() ?? GameManager.player.OrNull()?.gameResultAttribute.curComboCount ?? 0;

    public void Reset()
    {
        switch (_type)
        {
            case eNumberSpriteType.ROUND_LEFT_TIME: Show(GameManager.practiceMode ? 0 : (int)Constants.instance.roundTime); break;
            case eNumberSpriteType.ROUND_NUMBER: Show(1); break;
            case eNumberSpriteType.COMBO_COUNT: Show(Combo); break;
        }
    }

    protected override void Enabled() => Reset();

    /// <summary>Between two rounds, and after a chain of hits, the last number stays.</summary>
    protected override void EachFixedStep()
    {
        if (!GameManager.rounding)
            return;

        switch (_type)
        {
            case eNumberSpriteType.ROUND_LEFT_TIME when GameManager.playing:
                Show(GameManager.practiceMode ? 0 : (int)GameTime.leftRoundTime);
                break;
            case eNumberSpriteType.ROUND_NUMBER:
                Show(GameManager.currentRoundCount);
                break;
            case eNumberSpriteType.COMBO_COUNT when Combo >= 2:
                Show(Combo);
                break;
        }
    }

    void Show(int value)
    {
        if (value == _oldValue)
            return;

        _oldValue = value;
        _label.text = value.ToString(_type == eNumberSpriteType.ROUND_LEFT_TIME ? "00" : "0", CultureInfo.CurrentCulture);
    }
}
