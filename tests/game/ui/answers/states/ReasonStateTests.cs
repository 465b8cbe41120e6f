using Engine;
using Game.Features.Clans;
using Game.Features.Clans.Growth;
using Game.Features.Clans.Leading;
using Game.Features.Clans.Page;
using Game.Features.Clans.Search;
using Game.Features.Social.Friends;

namespace Game.Tests.UI.Answers.States;

/// <summary>Somebody asks for what can't be, and reads why: in a window, in passing, or beside the field.</summary>
public sealed class ReasonStateTests : ScreenStates
{
    /// <summary>Who leads may do much to the others, but not all of it.</summary>
    [ToldIn("states/clanreasons")]
    public void OfClans()
    {
        const int Vice = 3, Nobody = 99;

        // A list may still name a clan that was closed since.
        Try("a closed clan", () => UIClanInfoPopup.Show(99));
        Try("a closed clan on the board", () => UIPopupUtil.ShowPopup(UIClanInfoPopup.NAME, new() { { UIClanInfoPopup.CLAN_MATCH_RANK_INFO, new() { clan_name = "Gone" } } }));
        foreach (var name in new[] { "T", "Three Corners" })
            Try($"looks for '{name}'", () =>
            {
                _screens.panels.Hide();
                _screens.panels.Show("ClanCreatePanel");
                var list = Top.AllBelow<UIClanRecommendTab>()[0];
                list.input.value = name;
                list.OnSearchButton();
            });
        Try("gives nothing", () =>
        {
            _screens.panels.Hide();
            _screens.panels.Show("ClanDonationPanel");
            ((UIClanDonationPanel)_screens.panels.current!).OnTryLevelUpClick();
        });

        foreach (var (position, others) in new[]
        {
            (eClanMemberPosition.ClanMember, new[] { Vice }), (eClanMemberPosition.ViceMaster, [2, Vice, 4, Nobody]), (eClanMemberPosition.ClanMaster, [Vice]),
        })
        {
            ClanMemberInfo[] members = [.. Enumerable.Range(1, 4).Select(member => new ClanMemberInfo
            {
                MemberIdx = member, Name = $"Member {member}", LastPlayTime = In(-member), Position = (short)(member switch
                {
                    1 => position, Vice => eClanMemberPosition.ViceMaster, 2 when position != eClanMemberPosition.ClanMaster => eClanMemberPosition.ClanMaster, _ => eClanMemberPosition.ClanMember,
                }),
            })];
            Join(position, ("CLAN_MEMBER_LIST", members));
            if (position == eClanMemberPosition.ClanMaster)
                Try("the master leaves", () => ClanManager.instance.LeaveClanMember(null));
            foreach (var other in others)
                Try($"{position} sends {other} away", () => ClanManager.instance.KickOutClanMember(other, null));
        }
        Join(eClanMemberPosition.ClanMaster, ("CLAN_MEMBER_LIST", new[] { new ClanMemberInfo { MemberIdx = 1, Position = (short)eClanMemberPosition.ClanMaster } }));
        Try("the master was alone, but somebody has just come", () => ClanManager.instance.LeaveClanMember(null), ExceptionCodes.CLAN_CLOSE_FAIL_NOT_ALONE);
        foreach (var refusal in new[] { ExceptionCodes.CLAN_FAIL_INVALID_CLAN_NAME, ExceptionCodes.CLAN_FAIL_DUPLICATE_NAME, ExceptionCodes.CLAN_FAIL_NOT_IN_CLAN_AFFILIATION })
            Try($"another name, {refusal}", () => ClanManager.instance.UpdateClanName("Three Corners", () => _lines.Add("  is called so")), refusal);
        foreach (var refusal in new[] { ExceptionCodes.PLAYER_IS_GONE, ExceptionCodes.SUCCESS })
            Try($"a guest is refused, {refusal}", () => ClanManager.instance.RejectClanMember(51, () => _lines.Add("  has gone")), refusal);

        foreach (var text in new[] { "We hit hard", "We [b]hit", new string('a', (int)ConstantTable.Instance[ConstantsType.MaxTextClanNotice] + 1) })
            Try($"a notice of {text.Length} letters", () => _lines.Add($"  can stay: {ClanText.IsPlain(text) && ClanText.IsShort(text)}"));
        foreach (var text in new[] { "450", "many", "-5", "99999999999", "" })
            Try($"for '{text}' star points", () =>
            {
                UIPopupUtil.ShowPopup(UIClanCreatePopup.NAME);
                var points = ((UIClanCreatePopup)_screens.popups.CurPopup!).form.condition;
                points.Show(300, most: 9000);
                points.field.value = text;
                points.OnSubmit();
                _lines.Add($"  asks for {points.Value}, and the field says '{points.field.value}'");
                _screens.popups.CloseAllPopup();
            });
    }

    /// <summary>Whom he looks for may be a friend already, himself, or nobody.</summary>
    [ToldIn("states/friendreasons")]
    public void OfFriends()
    {
        _screens.panels.Show("SocialPanel");
        Wait();
        _screens.Click("FindButton");
        Wait();
        var find = Top.AllBelow<UISocialFindFriendsTab>()[0];
        foreach (var refusal in new[]
        {
            ExceptionCodes.CLOSED_FOR_NOW, ExceptionCodes.FRIEND_ALREADY, ExceptionCodes.FRIEND_IS_ONESELF, ExceptionCodes.FRIEND_NOT_FOUND,
        })
            Try($"he looks for Berta, {refusal}", () =>
            {
                find.input.value = "Berta";
                find.OnSearchButton();
                Wait();
                _lines.Add($"  reads '{(find.searchResultLabel.sceneObject.isShown ? find.searchResultLabel.Text : "")}'");
            }, refusal);
        Try("he looks for nobody", () =>
        {
            find.input.value = "";
            find.OnSearchButton();
        });

        foreach (var refusal in new[] { ExceptionCodes.FRIEND_LIST_FULL, ExceptionCodes.FRIEND_LIST_FULL_OF_SENDER, ExceptionCodes.PLAYER_IS_GONE })
        {
            Answer(("INVITE_LIST", new[] { new FriendInviteInfo { manidx = 31, memberidx = 61, membername = "Guest 1", nation_id = "DE" } }));
            _screens.panels.Hide();
            _screens.panels.Show("SocialPanel");
            Wait();
            _screens.Click("InboxButton");
            Wait();
            Try($"he takes a friend, {refusal}", () => _screens.Click("accept"), refusal);
        }
    }

    /// <param name="refusal">What the server says to all of it.</param>
    void Try(string what, Action ask, ExceptionCodes refusal = ExceptionCodes.SUCCESS)
    {
        _server.onRequest = (_, _) => $$"""{ "RESULT": {{(int)refusal}} }""";
        _lines.Add(what);
        var asked = _server.calls.Count;
        UIManager.instance.ResetToasts();
        ask();
        Wait();
        _lines.AddRange(_server.calls.Skip(asked).Select(call => $"  asks {TextOf(call)}"));
        if (_screens.root.sceneObject.AllBelow<UIToast>().Find(toast => toast.isPlaying) is { } toast)
            _lines.Add($"  says '{toast.labelText.Text}'");
        if (_screens.popups.CurPopup is { } window)
            _lines.Add($"  {window.sceneObject.name}: {string.Join(", ", window.sceneObject.AllBelow<TextWidget>().Select(text => TextLayout.Strip(text.text ?? ""))
                .Where(text => text.Length > 0).Select(text => $"'{text.ReplaceLineEndings(" ")}'"))}");
        _screens.popups.CloseAllPopup();
        _screens.Pass();
    }
}
