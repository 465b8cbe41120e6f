namespace Game.Features.Matches.League;

/// <summary>The player can't pay for a search. He may fight whomever the league sends, or watch a film.</summary>
public sealed class UIBlindMatchPopup : UIPopupActivity
{
    public const string NAME = "BlindMatchPopup";

    public static readonly IntentKey<OnClickAction> ON_AD = new();

    OnClickAction? onAd;

    public UICustomButton adButton = null!;

    public static Intent Create(OnClickAction onOK, OnClickAction onAd) => new() { { ON_OK, onOK }, { ON_AD, onAd } };

    public override void OnCreate(Intent it)
    {
        SetOnOK(it);
        onAd = it.Get(ON_AD);
        adButton.sceneObject.active = AdManager.instance.Offer(MatchService.SearchAd, AdManager.instance.IsReady(MatchService.SearchAd));
    }

    public void OnClickAd()
    {
        OnCancel();
        AdManager.instance.Show(isWatched =>
        {
            if (isWatched)
                onAd?.Invoke();
        }, MatchService.SearchAd);
    }
}
