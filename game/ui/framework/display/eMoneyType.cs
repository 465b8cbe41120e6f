namespace Game.UI.Framework.Display;

/// <summary>Money with an icon of its own.</summary>
public enum eMoneyType
{
    Star = 0,
    Gold = 1,
    TrainingPoint = 2,
    BlackGold = 3,
    Spirit = 4,
}
