namespace Game.UI;

/// <summary>What popups and buttons call.</summary>
public delegate void OnClickAction();
