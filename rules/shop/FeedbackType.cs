namespace Rules.Shop;

/// <summary>What a shop shows after a purchase.</summary>
public enum FeedbackType
{
    None, Common, Costume,
}
