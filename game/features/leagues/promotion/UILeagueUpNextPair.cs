namespace Game.Features.Leagues.Promotion;

/// <summary>Between two matches: who meets whom next, and how strong they are. The player's boxer may take the gear of another first.</summary>
public sealed class UILeagueUpNextPair : SceneComponent
{
    int _boxer;

    public UISprite picture = null!;
    public UILabel boxerName = null!, power = null!, opponentName = null!, opponentPower = null!;

    static LeagueUpManager Series => LeagueUpManager.Instance;

    public void Show(int round)
    {
        _boxer = Series.BoxerOf(round);
        sceneObject.active = _boxer > 0 && Series.OpponentOf(round) != null;
        if (!sceneObject.active || Series.OpponentOf(round) is not { } opponent)
            return;

        picture.SetPortrait(_boxer);
        boxerName.SetTextWithId($"Common_FACE_Name_{_boxer}");
        ShowPower();
        opponentName.text = opponent.Name;
        opponentPower.text = $"{UIStatsPopup.GetUITotalValue(opponent.StatSystem, opponent.MainCharacterID):N0}";
    }

    public void OnClickGear() => GearLoans.Offer(_boxer, ShowPower);

    void ShowPower() => power.text = $"{GearPower.Of(_boxer):N0}";
}
