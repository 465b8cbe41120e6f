namespace Game.Features.Leagues.Road;

/// <summary>Tells of one thing at a spot of the road.</summary>
public abstract class UIStarPointRoadBasePopup : UIPopupActivity;
