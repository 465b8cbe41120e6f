namespace Game.Features.Gym.Sparring;

public sealed class SPRBuffService : ServiceBase
{
    public static void RequestAcquireSparingSkill(SparringRequestInfo info, Action<QuorinsResult>? callback)
    {
        var body = Both(info.AttackCharacterID, info.DefenceCharacterID);
        if (info.AdID >= 1)
            body["AD_ID"] = info.AdID;
        else if (info.IsFree)
            body["FREE"] = true;
        else if (info.IsTicket)
            body["TICKET"] = true;
        Do(ZRServiceAddress.gym.url_requestAcquireSparingSkill, body, callback);
    }

    /// <summary>The form lasts longer.</summary>
    public static void RequestUpdateSparingSkillTime(int attackCharacterID, int defenceCharacterID, Action<QuorinsResult>? callback) =>
        Do(ZRServiceAddress.gym.url_requestUpdateSparingSkillTime, Both(attackCharacterID, defenceCharacterID), callback);

    static JsonData Both(int attacker, int defender) => Body(("A_CH_ID", attacker), ("D_CH_ID", defender));
}

/// <summary>What is asked for: who spars, and how it is paid for.</summary>
public sealed class SparringRequestInfo
{
    public int AttackCharacterID, DefenceCharacterID;

    /// <summary>The film that was watched, or 0.</summary>
    public int AdID;

    public bool IsFree, IsTicket;
}
