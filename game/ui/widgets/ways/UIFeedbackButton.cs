namespace Game.UI.Widgets.Ways;

/// <summary>A button with it lets the player write to those who run the game: on their page, if there is one, else by mail.</summary>
public sealed class UIFeedbackButton : SceneComponent
{
    string? cachedFeedbackURL;

    /// <summary>The address, and what stands in the letter already.</summary>
    public string feedbackMail = "", feedbackTitle = "", feedbackMessage = "";

    public string Address => StringTable.Instance.IsExist("Community_URL") && StringTable.Instance.GetItem("Community_URL") is { Length: > 0 } page ? page : cachedFeedbackURL ??= Letter();

    public void Execute()
    {
        if (Address.Length > 0)
            Device.OpenAddress(Address);
    }

    protected override void Created() => sceneObject.Get<PushButton>()?.onClick.Add(Execute);

    string Letter()
    {
        if (feedbackMail.Length == 0)
            return "";
        string[] parts = [Part("subject", feedbackTitle), Part("body", feedbackMessage)];
        var query = string.Join('&', parts.Where(part => part.Length > 0));
        return query.Length > 0 ? $"mailto:{feedbackMail}?{query}" : $"mailto:{feedbackMail}";
    }

    /// <summary>Signs of its own would end the part.</summary>
    static string Part(string name, string text) => text.Length > 0 ? $"{name}={Uri.EscapeDataString(text)}" : "";
}
