namespace Rules.Mail;

/// <summary>How a kind of letter looks and how long it is kept.</summary>
public sealed class MailSubTypeData
{
    /// <summary>The number that the server gives it; <see cref="MailSubType"/> names a few.</summary>
    public int SubType;
    [Column("Sender_Icon")] public string senderIcon = "";
    [Column("Sender_Name")] public string senderNameId = "";
    [Column("MainText")] public string contentsId = "";
    public int ExpiredMinute;
}

public sealed class MailContainer : TableContainer
{
    [Rows("MailSubType")] public List<MailSubTypeData> items = [];
}

/// <summary>The kinds of letters.</summary>
public sealed class MailTable : BaseTable<int, MailSubTypeData, MailContainer, MailTable>
{
    protected override bool Build(StringBuilder message, MailContainer container, bool checkValidity) =>
        AddRows(message, container.items, row => row.SubType);
}
