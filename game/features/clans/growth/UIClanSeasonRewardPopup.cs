namespace Game.Features.Clans.Growth;

/// <summary>Some places of a season of gifts, and what they bring.</summary>
/// <param name="first">The places begin after those of the row before.</param>
public sealed class AddRankSeasonCycleRewardData(SeasonCycleRewardData reward, int first)
{
    public SeasonCycleRewardData Reward => reward;

    public int rankMin => first;

    public int rankMax => reward.SeasonRank;

    public bool isOnce => rankMin == rankMax;
}

/// <summary>What the last season of gifts brought the player. It goes to his letter box.</summary>
public sealed class UIClanSeasonRewardPopup : UIPopupActivity
{
    public const string NAME = "ClanSeasonRewardPopup";

    public UILabelHelper _labelTitle = null!, _labelRank = null!;
    public UIClanSeasonRewardItem _rewardItem = null!;

    public override void OnCreate(Intent it)
    {
        SetOnOK(it);
        if (ClanManager.instance.clanRewardInfo is not { } last)
            return;
        _labelTitle.DoRefresh([last.SeasonId + 1]);
        _labelRank.DoRefresh([last.SeasonRank]);
        _rewardItem.SetRewardData(ClanRewardTable.Instance.GetSeasonReward(last.LastPrizes, last.SeasonRank));
    }

    public void OnGetSeasonRewardItem() => ClanManager.instance.RequestGetSeasonReward(OnOK);
}

/// <summary>What the clans get after this season, by their places.</summary>
public sealed class UIClanInfoSeasonRewardPopup : UIPopupActivity
{
    public const string NAME = "ClanInfoSeasonRewardPopup";

    List<AddRankSeasonCycleRewardData> _listRewardData = [];

    public UILabelHelper _labelTitle = null!, _labelToolTip = null!;

    /// <summary>The best places first.</summary>
    public UIClanInfoSeasonRewardItem[] rows = [];

    public override void OnCreate(Intent it)
    {
        _labelTitle.DoRefresh([ClanManager.instance.ClanSeasonID + 1]);
        _labelToolTip.DoRefresh([(int)ConstantTable.Instance[ConstantsType.ClanSeasonRewardNeedHappyPoint]]);
        var places = ClanRewardTable.Instance.GetListSeasonReward(ClanManager.instance.clanRewardInfo?.Prizes ?? ClanManager.instance.ClanSeasonID);
        _listRewardData = [.. places.Select((row, place) => new AddRankSeasonCycleRewardData(row, place == 0 ? 1 : places[place - 1].SeasonRank + 1))];
        foreach (var (place, row) in rows.Index())
        {
            row.sceneObject.active = place < _listRewardData.Count;
            if (place < _listRewardData.Count)
                row.SetInfo(_listRewardData[place], place);
        }
    }
}

public sealed class UIClanInfoSeasonRewardItem : SceneComponent
{
    public UILabel _labelRank = null!;

    /// <summary>Marks the row of the first place, and the others.</summary>
    public SceneObject _objSingle = null!, _objMulti = null!;
    public UIClanSeasonRewardItem things = null!;

    public void SetInfo(AddRankSeasonCycleRewardData data, int index)
    {
        (_objSingle.active, _objMulti.active) = (index == 0, index > 0);
        _labelRank.text = (data.isOnce ? StringTable.Instance.Format("Popup_ClanSeasonRankRewardInfo_RewardRankRange_Singleness", data.rankMin)
            : StringTable.Instance.Format("Popup_ClanSeasonRankRewardInfo_RewardRankRange_Range", data.rankMin, data.rankMax)) ?? "";
        things.SetRewardData(data.Reward);
    }
}

/// <summary>Up to three things that a place in the season brings.</summary>
public sealed class UIClanSeasonRewardItem : SceneComponent
{
    public UISprite _spriteReward01 = null!, _spriteReward02 = null!, _spriteReward03 = null!;
    public UILabel _labelReward01 = null!, _labelReward02 = null!, _labelReward03 = null!;

    public void SetRewardData(SeasonCycleRewardData? row)
    {
        var gifts = RewardTable.Instance.GetPackageItem(row?.PackageID ?? 0) ?? [];
        SetRewardData(_spriteReward01, _labelReward01, row?.RewardImg1, row?.RewardString1, gifts.ElementAtOrDefault(0));
        SetRewardData(_spriteReward02, _labelReward02, row?.RewardImg2, row?.RewardString2, gifts.ElementAtOrDefault(1));
        SetRewardData(_spriteReward03, _labelReward03, row?.RewardImg3, row?.RewardString3, gifts.ElementAtOrDefault(2));
    }

    static void SetRewardData(UISprite sprite, UILabel label, string? image, string? text, RewardItem? gift)
    {
        sprite.sceneObject.active = label.sceneObject.active = image is { Length: > 0 };
        sprite.SetSprite(image);
        label.text = gift == null ? "" : StringTable.Instance.Format(text ?? "", gift.VALUE) ?? "";
    }
}
