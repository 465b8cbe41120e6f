namespace Rules.Shops;

/// <summary>Sporting goods for sale.</summary>
public sealed class GymTrainingGoodsProductContainer : TableContainer;
