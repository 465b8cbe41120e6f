namespace Server;

/// <summary>Parts of an answer that many features give.</summary>
public static class AccountAnswers
{
    /// <summary>The player's profile, currencies and chips, whole: the client replaces what it holds.</summary>
    public static void TellAccount(this Request request)
    {
        request.Tell("USER_DATA", request.Account.Get<ProfileData>());
        request.Tell("WEALTH_DATA", request.Account.Get<PlayerWealth>());
        request.Tell("WEALTH_GYM_POINT", request.Account.Get<PlayerWealthGymPoint>());
        request.Tell("BIO_INFO_LIST", request.Account.Get<BioGears>().Owned);
    }
}
