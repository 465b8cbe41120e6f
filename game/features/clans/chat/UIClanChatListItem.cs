namespace Game.Features.Clans.Chat;

/// <summary>A line of the chat: somebody else's at the left, the player's own at the right, news in the middle. It begins in its cell and reaches into those below.</summary>
public sealed class UIClanChatListItem : SceneComponent
{
    ClanChatInfo? _line;

    public UIClanChatBubble other = null!, mine = null!, news = null!;

    /// <param name="line">None where the cell belongs to the line above.</param>
    public void SetChatInfo(ClanChatInfo? line, float cellHeight)
    {
        _line = line;
        foreach (var bubble in new[] { other, mine, news })
            bubble.sceneObject.active = line != null && bubble == BubbleOf(line);
        if (line != null)
            BubbleOf(line).Show(line, cellHeight);
    }

    /// <summary>How many cells it needs.</summary>
    public int Measure(ClanChatInfo line, float cellHeight)
    {
        SetChatInfo(line, cellHeight);
        return Math.Max(1, (int)MathF.Ceiling(BubbleOf(line).Height / cellHeight));
    }

    /// <summary>A match between members can be watched as long as its record is kept.</summary>
    public static bool HasReplay(ClanChatInfo line) => line is { MessageType: ClanMessageType.System_Clanmember_Match, url.Length: > 0 }
        && FriendlyMatchManager.IsValidReplayButton(eFriendlyMatchType.GAME_CLAN_MATCH, line.SubmitDateTime);

    public void OnClickButton()
    {
        if (_line is { } line && HasReplay(line))
            FriendlyMatchManager.Instance.PlayReplay(line.url!);
    }

    UIClanChatBubble BubbleOf(ClanChatInfo line) => line.MessageType != ClanMessageType.Normal ? news : ClanManager.instance.isMe(line.member_idx) ? mine : other;
}

/// <summary>How a line looks that somebody says.</summary>
public sealed class UIClanChatBubble : SceneComponent
{
    public UILabel text = null!;

    /// <summary>Behind the text, as large as it. News have none.</summary>
    public Widget? ground;
    public UILabelGradient? nameLabel;
    public UILabel? time;
    public UIProfileIcon? profileIcon;

    /// <summary>The speaker leads the clan.</summary>
    public SceneObject? leads;

    /// <summary>A record can be watched.</summary>
    public SceneObject? replay;

    /// <summary>Around the text: name and edges.</summary>
    public float margin = 12;

    public float Height => text.printedSize.Y + margin;

    public void Show(ClanChatInfo line, float cellHeight)
    {
        text.text = ClanChatText.Of(line);
        if (ground != null)
            (ground.width, ground.height) = ((int)text.printedSize.X + 24, (int)text.printedSize.Y + 12);
        if (nameLabel != null)
        {
            nameLabel.text = line.Id ?? "";
            nameLabel.ApplyNickNameStyle(line.Nick_ID);
        }
        time?.text = ClanChatText.AgeOf(line);
        profileIcon?.Set(ClanManager.instance.ClanMemberDictionary.GetValueOrDefault(line.member_idx)?.ThumbnailUrl, line.member_idx, line.Frame_ID);
        leads?.active = line.Grade == ClanMemberGrade.Master;
        replay?.active = UIClanChatListItem.HasReplay(line);
        transform.localPosition = transform.localPosition with { Y = cellHeight / 2 };
    }
}
