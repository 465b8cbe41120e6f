namespace Rules.Wire;

/// <summary>Letters that are treated in a way of their own.</summary>
public enum MailSubType
{
    GIFT_AP_FROM_FRIEND = 51,
    REWARD_OF_EMAIL_STRING = 55,
    AD_MAIL = 167,
    ADMIN_SYS_MSG = 300,
}
