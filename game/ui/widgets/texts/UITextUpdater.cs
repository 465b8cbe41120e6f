namespace Game.UI.Widgets.Texts;

/// <summary>Keeps labels at a value of the game, such as a name or the player's star points.</summary>
public sealed class UITextUpdater : SceneComponent
{
    public enum eUpdateType
    {
        GOLD, STAR, LEVEL, CONDITION, PLAYER_NAME, ENEMY_NAME, ENEMY_LEVEL, ROUND_COUNT, ONLY_LEVEL, TICKET, RANKING_SCORE, MAIL_COUNT, BLACK_GOLD, SPIRIT,
        CLAN_RANKING_SCORE, MAX,
    }

    /// <summary>In place of a name that is not known yet.</summary>
    const string Unknown = "...";

    /// <summary>Seconds in which a number runs to its new value.</summary>
    const float CountSeconds = 1;

    long? _number;
    string _text = "";
    bool dirty;

    public eUpdateType _updateType;
    public List<TextWidget> _labels = [];

    /// <summary>They also take the colours that a player chose for his name.</summary>
    public List<UILabelGradient> _labelGradients = [];

    /// <summary>Runs a number up and down; without it the number stands there at once.</summary>
    public UIScoringNaturalNumber? _scoring;

    /// <summary>Told "start" when the number runs.</summary>
    public StateGraph? _fsm;

    /// <summary>For values that change without a word.</summary>
    public bool _refreshAlways;

    public void RefreshText() => dirty = true;

    protected override void Enabled() => dirty = true;

    protected override void LateFrame()
    {
        if (!dirty)
            return;
        dirty = _refreshAlways;
        UpdateText();
    }

    void UpdateText()
    {
        switch (_updateType)
        {
            case eUpdateType.PLAYER_NAME:
                ShowName(GameManager.player, "Scene_Main_NickName_Color");
                break;
            case eUpdateType.ENEMY_NAME:
                ShowName(GameManager.enemy, null);
                break;
            case eUpdateType.GOLD or eUpdateType.STAR or eUpdateType.RANKING_SCORE or eUpdateType.SPIRIT or eUpdateType.CLAN_RANKING_SCORE:
                if (Number() is { } number)
                    UpdateScoring(number);
                break;
            default:
                if (Words() is { } text)
                    UpdateText(text);
                break;
        }
    }

    long? Number() => _updateType switch
    {
        eUpdateType.GOLD => AccountDataManager.WealthData?.money,
        eUpdateType.STAR => AccountDataManager.WealthData?.totalCash,
        // Of somebody without a clan there is nothing to show.
        eUpdateType.SPIRIT => ClanManager.instance.myClanMemberInfo != null ? AccountDataManager.WealthData?.SCoin : null,
        eUpdateType.CLAN_RANKING_SCORE => ClanManager.instance.clanSeasonRankInfo?.ClanPoint,
        _ => AccountDataManager.UserData?.LeaderScore,
    };

    /// <summary>None leaves the labels as they are.</summary>
    string? Words() => _updateType switch
    {
        eUpdateType.LEVEL => StringTable.Instance.Format("TopMenu_LvValue_Color", AccountDataManager.UserData?.Level ?? 1),
        eUpdateType.ONLY_LEVEL => $"{AccountDataManager.UserData?.Level ?? 1}",
        eUpdateType.ENEMY_LEVEL when Npc.selected is { } npc => StringTable.Instance.Format("Label_DisplayLevel", npc.Level),
        eUpdateType.ROUND_COUNT => $"ROUND {Math.Max(1, Math.Min(GameManager.currentRoundCount, Constants.instance.roundCount))}",
        eUpdateType.MAIL_COUNT when QuorinsMailPost.Available => $"{QuorinsMailPost.Instance.UnreadMailCount}",
        _ => null,
    };

    /// <summary>The player's own name may have changed since his boxer was made.</summary>
    void ShowName(Character? boxer, string? format)
    {
        if (boxer.OrNull()?.characterData?.Owner is not { } owner)
        {
            UpdateText(Unknown);
            dirty = true;
            return;
        }

        if (AccountDataManager.UserData is { } player && player.IsMyself(owner.MemberIDX))
            owner = player;
        UpdateText(format == null ? owner.Name : StringTable.Instance.Format(format, owner.Name) ?? owner.Name);
        foreach (var label in _labelGradients)
            label.ApplyNickNameStyle(owner.ProfileNickNameIDX);
    }

    void UpdateText(string text)
    {
        if (text == _text)
            return;
        _text = text;
        foreach (var label in _labels.Concat(_labelGradients))
            label.text = text;
    }

    /// <summary>The first number is no news: it does not run.</summary>
    void UpdateScoring(long value)
    {
        if (_scoring == null)
        {
            UpdateText(value.ToString("n0", CultureInfo.CurrentCulture));
            return;
        }
        if (_number == value)
            return;

        if (_number == null)
            _scoring.Init(value);
        else
            _scoring.Play(value, CountSeconds);
        _fsm?.SendEvent("start");
        _number = value;
    }
}
