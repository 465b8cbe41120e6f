namespace Rules.Mail.Records;

/// <summary>A letter in the player's box.</summary>
public sealed class MailData
{
    [JsonAttrib] public long MailIdx { get; set; }
    [JsonAttrib] public long FromMemberIdx { get; set; }

    /// <summary>A <see cref="Rules.Wire.MailSubType"/>, or a row of the mail table.</summary>
    [JsonAttrib] public short MailSubType { get; set; }
    [JsonAttrib] public string MailContent { get; set; } = "";
    [JsonAttrib] public DateTime ReceivedDate { get; set; }
    [JsonAttrib] public DateTime ExpireDate { get; set; }
    [JsonAttrib] public int RewardItemID { get; set; }

    /// <summary>"N" for a letter without a reward.</summary>
    [JsonAttrib] public string RewardItemType { get; set; } = RewardTypes.REWARD_NONE;
    [JsonAttrib] public int RewardItemValue { get; set; }
    [JsonAttrib(NameOf = nameof(FromMemberIdx))] public string SenderName { get; set; } = "";
    [JsonAttrib] public string SenderProfileImgUrl { get; set; } = "";

    public RewardItem MailReward => new(RewardItemType, RewardItemID, RewardItemValue);

    public bool IsAdvertisement => Is(Rules.Wire.MailSubType.AD_MAIL);

    public bool IsAgreedMail => Is(Rules.Wire.MailSubType.ADMIN_SYS_MSG);

    /// <summary>The text is a row of the string table.</summary>
    public bool IsStringTableMail => Is(Rules.Wire.MailSubType.REWARD_OF_EMAIL_STRING);

    bool Is(Rules.Wire.MailSubType type) => MailSubType == (short)type;
}

/// <summary>The answer to opening a letter.</summary>
public sealed class MailReadResult
{
    [JsonAttrib] public MailData? mail { get; set; }
    [JsonAttrib] public List<GameItemReward>? rewards { get; set; }
    [JsonAttrib] public ProfileData? profile { get; set; }
}
