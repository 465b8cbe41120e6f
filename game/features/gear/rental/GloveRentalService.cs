namespace Game.Features.Gear.Rental;

/// <summary>Gloves of friends, for one match.</summary>
public sealed class GloveRentalService : ServiceBase
{
    /// <param name="result">What can be borrowed, and from when on.</param>
    public static void RequestRentableGloveList(Action<List<RentalGloveData>, DateTime> result) => Ask(ZRServiceAddress.url_requestRentableGloveList, null, (_, answer) =>
    {
        if (answer != null)
            result(answer.ToObject<List<RentalGloveData>>("RENTABLE_GLOVE_LIST") ?? [], answer.ToObject<DateTime>("NEXT_RENTAL"));
    });

    /// <summary>The main boxer wears them at once, and gives them back after his next match.</summary>
    /// <param name="done">Hears whether he has got them.</param>
    public static void RequestGloveRental(long memberIdx, Action<bool> done) => Ask(ZRServiceAddress.url_requestGloveRental, Body(("LENDER_IDX", memberIdx)), (_, answer) =>
    {
        var glove = answer.ToObject<GearItem>("RENTAL_GLOVE");
        if (glove != null)
            AccountDataManager.UserData?.Borrow(glove);
        done(glove != null);
    });

    /// <summary>They are in the ring: once this match is over, they go back, even if the program closes before.</summary>
    public static void RequestWearRentalGlove() => Do(ZRServiceAddress.url_requestWearRentalGlove, null, null, quiet: true);
}
