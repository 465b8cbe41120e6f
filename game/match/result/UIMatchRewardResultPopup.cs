namespace Game.Match.Result;

/// <summary>A victory that brought a box. The player opens it, or it opens by itself; the server has chosen already what is in it.</summary>
public sealed class UIMatchRewardResultPopup : UIPopupActivity
{
    public const string NAME = "MatchRewardResultPopup";

    public static readonly IntentKey<List<GameItemReward>> SELECTED_REWARD = new();
    public static readonly IntentKey<List<RewardItem>> REWARD_TABLE = new();

    /// <summary>Seconds until it opens by itself, and of the opening.</summary>
    const float Patience = 6, Opening = 0.5f;

    RewardItem? selected;
    bool _isPicked;

    public SceneObject closedBox = null!, _rewardInfo = null!, _buttonRoot = null!, _clickEffect = null!;
    public UICommonRewardIcon_RecyclingScrollListItem _rewardIcon = null!;
    public UILabel _commonName = null!;

    /// <summary>Without a box there is nothing to open.</summary>
    public override void OnCreate(Intent it)
    {
        SetOnOK(it);
        selected = it.Get(SELECTED_REWARD)?.FirstOrDefault() ?? it.Get(REWARD_TABLE)?.FirstOrDefault();
        if (selected == null)
        {
            OnOK();
            return;
        }

        (_rewardInfo.active, _buttonRoot.active, _clickEffect.active) = (false, false, false);
        StartRoutine(OnEventAutoSelect());
    }

    public override void OnClose()
    {
    }

    public override void OnCancel()
    {
        if (_isPicked)
            OnOK();
        else
            OnSelectBox();
    }

    /// <summary>The box itself is the button.</summary>
    public void OnSelectBox()
    {
        if (_isPicked || selected == null)
            return;

        _isPicked = true;
        StartRoutine(Open(selected));
    }

    IEnumerator OnEventAutoSelect()
    {
        yield return new WaitFor.RealSeconds(Patience);
        GameManager.NotificationVibrate();
        OnSelectBox();
    }

    IEnumerator Open(RewardItem reward)
    {
        _clickEffect.active = true;
        yield return new WaitFor.RealSeconds(Opening);
        (closedBox.active, _rewardInfo.active, _buttonRoot.active) = (false, true, true);
        _rewardIcon.Set(reward);
        _commonName.text = NameOf(reward);
    }

    /// <summary>Clothes of a set say how rare it is.</summary>
    static string NameOf(RewardItem reward)
    {
        var texts = StringTable.Instance;
        return CostumeItemTable.Instance.Get(reward.ID) is { } costume && CostumeSetTable.Instance.FindSetOf(reward.ID) is { } set
            ? texts.Format("Label_GameResult_WinningBonus_CostumeReward", texts.GetCostumeSetRarityColor(set.CostumeSetRairity),
                texts.GetItem($"Common_Costume_{costume.costumeType}"), texts.GetItem(costume.nameID)) ?? ""
            : new CommonReward(reward).GetRewardText(null);
    }
}
