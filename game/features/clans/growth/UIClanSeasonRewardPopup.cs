namespace Game.Features.Clans.Growth;

/// <summary>What the last season of gifts brought the player. It goes to his letter box.</summary>
public sealed class UIClanSeasonRewardPopup : UIPopupActivity
{
    public const string NAME = "ClanSeasonRewardPopup";

    public UILabelHelper _labelTitle = null!, _labelRank = null!;
    public UIClanSeasonRewardItem rewards = null!;

    public override void OnCreate(Intent it)
    {
        SetOnOK(it);
        if (ClanManager.instance.clanRewardInfo is not { } last)
            return;
        _labelTitle.DoRefresh([last.SeasonId]);
        _labelRank.DoRefresh([last.SeasonRank]);
        rewards.Set(ClanRewardTable.Instance.GetSeasonReward(last.SeasonId, last.SeasonRank));
    }

    public override void OnClose() { }

    public void OnGetSeasonRewardItem() => ClanManager.instance.RequestGetSeasonReward(OnOK);
}

/// <summary>What the clans get after this season, by their places.</summary>
public sealed class UIClanInfoSeasonRewardPopup : UIPopupActivity
{
    public const string NAME = "ClanInfoSeasonRewardPopup";

    public UILabelHelper _labelToolTip = null!;

    /// <summary>The best places first.</summary>
    public UIClanSeasonRewardItem[] rows = [];

    public override void OnCreate(Intent it)
    {
        _labelToolTip.DoRefresh([(int)ConstantTable.Instance[ConstantsType.ClanSeasonRewardNeedHappyPoint]]);
        var (places, first) = (ClanRewardTable.Instance.GetListSeasonReward(ClanManager.instance.ClanSeasonID), 1);
        for (var n = 0; n < rows.Length; n++)
        {
            rows[n].sceneObject.active = n < places.Count;
            if (n >= places.Count)
                continue;
            rows[n].Set(places[n]);
            rows[n].SetRanks(first, places[n].SeasonRank);
            first = places[n].SeasonRank + 1;
        }
    }

    public override void OnClose() { }
}

/// <summary>Up to three things that a place in the season brings.</summary>
public sealed class UIClanSeasonRewardItem : SceneComponent
{
    public UILabel? ranks;
    public UISprite[] icons = [];
    public UILabel[] captions = [];

    public void SetRanks(int from, int to) => ranks?.text =
        (from == to ? StringTable.Instance.Format("Popup_ClanSeasonRankRewardInfo_RewardRankRange_Singleness", from)
            : StringTable.Instance.Format("Popup_ClanSeasonRankRewardInfo_RewardRankRange_Range", from, to)) ?? "";

    public void Set(SeasonCycleRewardData? row)
    {
        var things = new[] { (row?.RewardImg1, row?.RewardString1), (row?.RewardImg2, row?.RewardString2), (row?.RewardImg3, row?.RewardString3) };
        foreach (var ((icon, caption), (picture, text)) in icons.Zip(captions).Zip(things))
        {
            icon.sceneObject.active = caption.sceneObject.active = picture is { Length: > 0 };
            icon.SetSprite(picture);
            caption.text = StringTable.Instance.GetItem(text ?? "");
        }
    }
}
