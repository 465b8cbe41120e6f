namespace Game.Features.Gym.Sparring;

/// <summary>What is asked for: who spars, and how it is paid for.</summary>
public sealed class SparringRequestInfo
{
    public int AttackCharacterID, DefenceCharacterID;

    /// <summary>The film that was watched, or 0.</summary>
    public int AdID;

    public bool IsFree, IsTicket;
}

public sealed class SPRBuffService : ServiceBase
{
    public static void RequestAcquireSparingSkill(SparringRequestInfo info, Action<QuorinsResult>? callback)
    {
        var body = Body(info.AttackCharacterID, info.DefenceCharacterID);
        if (info.AdID >= 1)
            body["AD_ID"] = info.AdID;
        else if (info.IsFree)
            body["FREE"] = true;
        else if (info.IsTicket)
            body["TICKET"] = true;
        Send("Gym/RequestAcquireSparingSkill", body, callback);
    }

    /// <summary>The form lasts longer.</summary>
    public static void RequestUpdateSparingSkillTime(int attackCharacterID, int defenceCharacterID, Action<QuorinsResult>? callback) =>
        Send("Gym/RequestUpdateSparingSkillTime", Body(attackCharacterID, defenceCharacterID), callback);

    static JsonData Body(int attacker, int defender)
    {
        var body = GetInputJsonData();
        (body["A_CH_ID"], body["D_CH_ID"]) = (attacker, defender);
        return body;
    }

    static void Send(string path, JsonData body, Action<QuorinsResult>? callback) => QuorinsKitController.Instance.SendPacket(path, body, (result, _, answer) =>
    {
        if (result.isSuccess)
        {
            AccountDataManager.instance.ResetData(answer);
            AccountDataManager.UserData?.InitPresetCharacterInfoList(answer.ToObject<List<PresetChacterInfo>>("PRESET_CHARACTER_INFO"));
        }
        callback?.Invoke(result);
    });
}
