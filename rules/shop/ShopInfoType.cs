namespace Rules.Shop;

/// <summary>What the information button of an offer opens.</summary>
public enum ShopInfoType
{
    None, Desc, Catalog, List, MaterialGuide, Costume,
}
