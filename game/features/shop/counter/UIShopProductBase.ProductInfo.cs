namespace Game.Features.Shop.Counter;

public abstract partial class UIShopProductBase
{
    /// <summary>What a product costs, in money or in tickets, and what it costs while a sale runs.</summary>
    /// <param name="priceItemId">The item that pays; 0 for money.</param>
    public readonly record struct ProductInfo(string priceType, int price, int priceItemId = 0)
    {
        public ProductInfo(ShopBaseData row) : this(row.priceType, row.priceAmount, row.priceItemId)
        {
        }

        public int discountPrice { get; private init; }
        public bool isDiscount { get; private init; }

        /// <summary>What the buyer pays.</summary>
        public int Amount => isDiscount ? discountPrice : price;

        /// <summary>Percent that it is cheaper now.</summary>
        public int SaleRate => isDiscount ? 100 - (100 * discountPrice / price) : 0;

        public bool IsCash => RewardTypes.IsCash(priceType);

        /// <summary>Only the store knows its own prices.</summary>
        public bool IsFree => Amount == 0 && priceType != UIPriceItem.INAPP_PRICE_TYPE;

        /// <summary>Comes for clothes that the player has already.</summary>
        public bool IsGiftReceit => priceItemId != 0 && priceItemId == ConsumeItemTable.Instance.GetGiftReceitItemID;

        /// <summary>Comes for chips of which the player has too many.</summary>
        public bool IsBioGearMileage => priceItemId != 0 && priceItemId == ConsumeItemTable.Instance.GetBioGearMileage;

        public bool IsSkillTimeTicket => priceItemId != 0 && priceItemId == ConsumeItemTable.Instance.GetSkillTimeItemID;

        public ProductInfo SetDiscount(int price) => this with { isDiscount = price < this.price, discountPrice = price };
    }
}
