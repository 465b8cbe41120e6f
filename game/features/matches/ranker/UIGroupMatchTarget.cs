using System.Numerics;

namespace Game.Features.Matches.Ranker;

/// <summary>One opponent who can be chosen: his boxer, where he stands, what he says and brings into the ring, and what beating him is worth.</summary>
public sealed class UIGroupMatchTarget : SceneComponent
{
    /// <summary>The cards come in one after the other: seconds between them, seconds of the way, and how far it is.</summary>
    const float EnterDelay = 0.08f, EnterSeconds = 0.25f, EnterWay = 60;

    /// <summary>How his boxer waits, and how he stands once he is chosen.</summary>
    const string Waits = "GroupMatchTargetSelect_Idle01", IsChosen = "GroupMatchTargetSelect_Active1";

    int index;
    Action<int>? onSelect;
    Vector3 enterEndPos;
    Tween? playingTween;

    public SimpleRenderTexture textureBoxer = null!;
    public OpponentPreviewInfo previewInfo = null!;
    public OpponentPreviewGlove previewGlove = null!;
    public OpponentPreviewSkill previewSkill = null!;
    public OpponentPreviewEquip previewEquip = null!;
    public OpponentPreviewBio previewBio = null!;
    public UIBoxerInfoSponsor sponsorInfo = null!;

    /// <summary>Holds all that is known once his profile has come.</summary>
    public SceneObject known = null!;

    /// <summary>Of gold, silver, bronze and all others.</summary>
    public UIWidgetStyleController styleRanking = null!;
    public UILabel labelRanking = null!, labelProfileMessage = null!, labelWiningStarPoint = null!;
    public UILeagueTopInfo topInfo = null!;
    public SceneObject toggleSelect = null!;

    public bool Selected => toggleSelect.active;

    [Runtime] public long MemberIdx { get; private set; }

    internal void Init(int place, DivisionRankingProfileData? ranker, Action<int> onChosen)
    {
        index = place;
        onSelect = onChosen;
        MemberIdx = ranker?.MEMBER_IDX ?? 0;
        sceneObject.active = ranker != null;
        toggleSelect.active = false;
        known.active = false;
        if (ranker == null)
            return;

        UpdateRanking();
        topInfo.Set(MemberIdx);
        labelWiningStarPoint.SetTextWithId("Scene_OpponentSearchPanel_GetStarPointVaule", [StarPointRules.GainAgainst(ranker.SCORE)]);
        UserDataService.RequestUserProfileData(MemberIdx, (_, matchProfile) =>
        {
            matchProfile?.GetGearItem();
            if (!isGone && new BasePlayerDataBuilder(matchProfile).Build() is { } player)
                ShowPreview(player.ToOpponentData(OpponentType.Target));
        });
    }

    /// <summary>Steps aside, to slide in.</summary>
    public void ReadyEnter()
    {
        enterEndPos = transform.localPosition;
        transform.localPosition = enterEndPos with { X = enterEndPos.X + EnterWay };
    }

    public void PlayEnter()
    {
        playingTween = Tweens.Move(transform, enterEndPos, EnterSeconds);
        playingTween.delay = EnterDelay * index;
        playingTween.Play();
    }

    /// <summary>The player's click.</summary>
    public void OnSelectChange() => onSelect?.Invoke(index);

    internal void ShowSelected(int chosen)
    {
        toggleSelect.active = index == chosen && MemberIdx != 0;
        textureBoxer.PlayAnimationHelper(Selected ? IsChosen : Waits);
    }

    void UpdateRanking()
    {
        var rank = DivisionLeagueManager.instance.GetCurrentRanking(MemberIdx)?.Tierrank;
        styleRanking.Select(Math.Clamp(rank ?? styleRanking.Count, 1, styleRanking.Count) - 1);
        labelRanking.text = rank is { } place ? $"{place}" : "-";
    }

    void ShowPreview(stOpponentData opponentData)
    {
        known.active = true;
        previewInfo.Init(opponentData);
        previewGlove.Init(opponentData);
        previewSkill.Init(opponentData);
        previewEquip.Init(opponentData);
        previewBio.Init(opponentData);
        sponsorInfo.Set(SponsorManager.GetUserSponsorOption(opponentData.equippedVip), isPlayer: false);
        UpdateProfileMessage(opponentData.owner);
        InitBoxerTexture(opponentData.owner);
    }

    void UpdateProfileMessage(BasePlayerData boxer) => labelProfileMessage.text = boxer.Reply;

    void InitBoxerTexture(BasePlayerData boxer) => textureBoxer.Attach(boxer, Selected ? IsChosen : Waits);

    protected override void Disabled() => playingTween?.Kill();
}
