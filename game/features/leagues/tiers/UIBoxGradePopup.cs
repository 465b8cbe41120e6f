namespace Game.Features.Leagues.Tiers;

/// <summary>The player rose to another tier of the league, or fell: what its boxes hold from now on.</summary>
public sealed class UIBoxGradePopup : UIPopupActivity
{
    public static readonly IntentKey<int> CASE = new();

    public const string NAME = "BoxGradePopup";

    public UISprite tierImage = null!, goldSprite = null!, infoSprite_1 = null!, infoSprite_2 = null!;
    public UILabel titleLabel = null!, tierName = null!, goldLabel = null!, infoLabel_1 = null!, infoLabel_2 = null!;

    /// <summary>Its text has a place for the points at which the tier begins.</summary>
    public UILabelHelper trophyLabel = null!;

    /// <summary>Only for those who rose.</summary>
    public SceneObject upBack = null!;
    public string upGradeAudioName = "", downGradeAudioName = "";

    public override void OnCreate(Intent it)
    {
        SetOnOK(it);
        SetOnCancel(new() { { ON_CANCEL, _onOK } });
        var isRise = it.Get(CASE) >= 0;
        titleLabel.SetTextWithId(isRise ? "Event_TrophyBoxUpDown_UpTitle" : "Event_TrophyBoxUpDown_DownTitle");
        upBack.active = isRise;
        Sounds.Play(isRise ? upGradeAudioName : downGradeAudioName);

        if (TimeBox.GetTierData() is not { } tier)
            return;
        tierImage.SetSprite(tier.TierImage);
        tierName.SetTextWithId(tier.TierGuide_Name);
        trophyLabel.DoRefresh([tier.TierTrophy]);
        goldSprite.SetSprite(tier.RewardGuideImage_1);
        infoSprite_1.SetSprite(tier.RewardGuideImage_2);
        infoSprite_2.SetSprite(tier.RewardGuideImage_3);
        goldLabel.SetTextWithId(tier.RewardGuideText_1, tier.RewardGuideValues);
        infoLabel_1.SetTextWithId(tier.RewardGuideText_2, tier.RewardGuideValues);
        infoLabel_2.SetTextWithId(tier.RewardGuideText_3, tier.RewardGuideValues);
    }
}
