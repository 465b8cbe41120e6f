namespace Rules.Items.Records;

/// <summary>The player's standing with each of the four sponsors, under "PLAYER_VIP".</summary>
public sealed class PlayerVip
{
    [JsonAttrib(Name = "sting_bee_lev")] public int StingBeeLevel { get; set; }
    [JsonAttrib(Name = "sting_bee_exp")] public int StingBeeExp { get; set; }
    [JsonAttrib(Name = "sting_bee_rotation_phase")] public int StingBeeRotationPhase { get; set; }
    [JsonAttrib(Name = "wide_step_lev")] public int WideStepLevel { get; set; }
    [JsonAttrib(Name = "wide_step_exp")] public int WideStepExp { get; set; }
    [JsonAttrib(Name = "wide_step_rotation_phase")] public int WideStepRotationPhase { get; set; }
    [JsonAttrib(Name = "shark_jaw_lev")] public int SharkJawLevel { get; set; }
    [JsonAttrib(Name = "shark_jaw_exp")] public int SharkJawExp { get; set; }
    [JsonAttrib(Name = "shark_jaw_rotation_phase")] public int SharkJawRotationPhase { get; set; }
    [JsonAttrib(Name = "mega_punch_lev")] public int MegaPunchLevel { get; set; }
    [JsonAttrib(Name = "mega_punch_exp")] public int MegaPunchExp { get; set; }
    [JsonAttrib(Name = "mega_punch_rotation_phase")] public int MegaPunchRotationPhase { get; set; }

    /// <summary>0 for an id that names no sponsor; so do the two below.</summary>
    public int GetLevel(int vip_id) => Of(vip_id).Level;

    public int GetExp(int vip_id) => Of(vip_id).Exp;

    public int GetRotationPhase(int vip_id) => Of(vip_id).Phase;

    public void Set(int vip_id, int level, int exp, int phase)
    {
        switch (vip_id)
        {
            case 50001: (StingBeeLevel, StingBeeExp, StingBeeRotationPhase) = (level, exp, phase); break;
            case 50002: (WideStepLevel, WideStepExp, WideStepRotationPhase) = (level, exp, phase); break;
            case 50003: (SharkJawLevel, SharkJawExp, SharkJawRotationPhase) = (level, exp, phase); break;
            case 50004: (MegaPunchLevel, MegaPunchExp, MegaPunchRotationPhase) = (level, exp, phase); break;
        }
    }

    public EquppiedVIP GetEquppiedVIP(int vip_id) =>
        new() { VIPID = vip_id, VIPLevel = GetLevel(vip_id), VipExp = GetExp(vip_id) };

    (int Level, int Exp, int Phase) Of(int vip_id) => vip_id switch
    {
        50001 => (StingBeeLevel, StingBeeExp, StingBeeRotationPhase),
        50002 => (WideStepLevel, WideStepExp, WideStepRotationPhase),
        50003 => (SharkJawLevel, SharkJawExp, SharkJawRotationPhase),
        50004 => (MegaPunchLevel, MegaPunchExp, MegaPunchRotationPhase),
        _ => default,
    };
}

/// <summary>The sponsor that backs a boxer.</summary>
public sealed class EquppiedVIP
{
    /// <summary>0 for none.</summary>
    [JsonAttrib(Name = "VipID")] public int VIPID { get; set; }
    [JsonAttrib(Name = "VipLevel")] public int VIPLevel { get; set; }
    [JsonAttrib(Name = "VipExp")] public int VipExp { get; set; }

    /// <summary>Takes over an older grade record: three levels for each grade, the premium one aside.</summary>
    public void Set(VipInfo? info)
    {
        if (info == null)
            return;

        VIPID = info.Vip_ID;
        VIPLevel = 3 * new[] { VipGradeType.GRADE1, VipGradeType.GRADE2, VipGradeType.GRADE3 }.Count(info.IsUnlock);
        VipExp = 0;
    }
}

/// <summary>The grades that a player unlocked with one sponsor.</summary>
public sealed class VipInfo
{
    readonly bool[] unlocks = new bool[(int)VipGradeType.COUNT];

    [JsonAttrib(Name = "vip_id")] public int Vip_ID { get; set; }

    [JsonAttrib(Name = "main_option")]
    public bool option1_unlock
    {
        get => IsUnlock(VipGradeType.GRADE1);
        set => SetUnlock(VipGradeType.GRADE1, value);
    }

    [JsonAttrib(Name = "sub_option1")]
    public bool option2_unlock
    {
        get => IsUnlock(VipGradeType.GRADE2);
        set => SetUnlock(VipGradeType.GRADE2, value);
    }

    [JsonAttrib(Name = "sub_option2")]
    public bool option3_unlock
    {
        get => IsUnlock(VipGradeType.GRADE3);
        set => SetUnlock(VipGradeType.GRADE3, value);
    }

    [JsonAttrib(Name = "sub_option3")]
    public bool premium_unlock
    {
        get => IsUnlock(VipGradeType.PREMIUM);
        set => SetUnlock(VipGradeType.PREMIUM, value);
    }

    /// <summary>How many grades are unlocked, 0 to 4.</summary>
    public int Level => unlocks.Count(unlocked => unlocked);

    public bool Mastered => false;

    /// <summary>The sponsor's row, none for an unknown one.</summary>
    public VipData? data => VipTable.Instance.GetVipData(Vip_ID);

    public bool IsUnlock(VipGradeType grade) => unlocks[(int)grade];

    internal void SetUnlock(VipGradeType grade, bool unlock) => unlocks[(int)grade] = unlock;
}
