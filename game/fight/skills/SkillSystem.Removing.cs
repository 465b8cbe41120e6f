namespace Game.Fight.Skills;

public sealed partial class SkillSystem              // SkillSystem.Removing.cs: how buffs leave him, and what stays behind
{
    /// <summary>Buffs that can't come again yet, with the round seconds until they can.</summary>
    readonly Dictionary<int, float> cooltimeBuffs = [];

    /// <summary>Ends all running buffs of a row.</summary>
    public void RemoveBuff(BuffItemData? removeBuff)
    {
        if (removeBuff != null)
            RemoveBuffAll(removeBuff.BuffID);
    }

    /// <summary>Ends everything and forgets what waits. Rests go on.</summary>
    public void RemoveBuffAll()
    {
        _isClearing = true;
        try
        {
            delayBuffItemList.Clear();
            End(_ => true);
            ClearSkipBuffAbility();
        }
        finally
        {
            _isClearing = false;
        }
    }

    public void RemoveBuffAll(int buffId) => End(buff => buff.BuffId == buffId);

    public void RemoveBuffs(BaseBuff.RemoveFlag flag) => End(buff => buff.CheckRemoveFlag(flag));

    public void PauseBuffs(bool pause)
    {
        foreach (var buff in buffList)
            (buff.Paused, buff.PlayEffectStatus) = (pause, !pause);
    }

    public void ClearCooltimeBuffs() => cooltimeBuffs.Clear();

    /// <summary>The buff can't come again yet.</summary>
    bool CheckCooltime(int buffId) => cooltimeBuffs.ContainsKey(buffId);

    /// <summary>What every buff calls when it has ended.</summary>
    void RemoveBuff(BaseBuff removeBuff)
    {
        buffList = [.. buffList.Where(buff => buff != removeBuff)];
        if (removeBuff.HasRemainCooltime)
            cooltimeBuffs[removeBuff.BuffId] = removeBuff.Cooltime - removeBuff.RunningTime;
        InGameEventBusManager.Instance.FireEvent(new eInGameEvent.OnBuffChange(_target, removeBuff.buffItemData, false));
    }

    /// <summary>The latest first.</summary>
    bool End(Predicate<BaseBuff> isMeant)
    {
        var ending = buffList.FindAll(isMeant);
        for (var i = ending.Count - 1; i >= 0; i--)
            ending[i].OnExit();
        return ending.Count > 0;
    }

    /// <summary>Rests run between the rounds too, but not while the game is paused.</summary>
    void CoolDown()
    {
        if (cooltimeBuffs.Count == 0)
            return;

        foreach (var (id, left) in cooltimeBuffs.ToArray())
        {
            cooltimeBuffs[id] = left - Clock.delta * GameTime.RoundTimeScale;
            if (cooltimeBuffs[id] <= 0)
                cooltimeBuffs.Remove(id);
        }
    }
}
