namespace Game.Features.Story.Map;

/// <summary>Stands above a hall of the town, says its name, and how many were beaten there.</summary>
public sealed class HallPlate : SceneComponent
{
    /// <summary>Units from its middle to the edge of the window, and those that the sheet takes.</summary>
    const float Edge = 92, SheetWidth = 424;

    Transform? _spot;
    NpcGroupData? _group;

    /// <summary>From 1, in the order of the tour.</summary>
    public int number;
    public UILabel hall = null!, beaten = null!;
    public SceneObject chosen = null!, closed = null!;

    /// <summary>Friends who have come that far, and no farther.</summary>
    public UIProfileIcon[] friends = [];

    public void Show(NpcGroupData? group, bool isChosen, IEnumerable<FriendClearProgress> progressOfFriends)
    {
        _group = group;
        var here = progressOfFriends.Where(friend => group?.NpcIdxList.Contains(friend.NpcID) == true)
            .Select(friend => QuorinsFriend.Find(friend.friend_member_idx)).OfType<FriendProfileData>().ToList();
        for (var i = 0; i < friends.Length; i++)
        {
            friends[i].sceneObject.active = i < here.Count;
            if (i < here.Count)
                friends[i].Set(here[i].ProfileImageUrl, here[i].MemberIdx);
        }
        if (group == null)
            return;

        var progress = ArcadeProgressManager.instance;
        hall.SetTextWithId(group.GroupNameID);
        hall.color = isChosen ? Color.Hex("13201B") : Color.Hex("E7ECE4");
        beaten.color = isChosen ? Color.Hex("475850") : Color.Hex("9DB0A7");
        beaten.text = StringTable.Instance.Format("Arcade_Beaten", group.NpcIdxList.Count(progress.IsOpponentClear), group.npcCount) ?? "";
        chosen.active = isChosen;
        closed.active = !progress.IsOpponentUnlock(group.NpcIdxList[0]);
        beaten.sceneObject.active = !closed.active;
    }

    public void OnClick()
    {
        if (_group != null)
            sceneObject.GetAbove<ArcadeWorldMapPanel>()?.OnSelectHall(number);
    }

    protected override void EachFrame()
    {
        if (_spot is not { isGone: false })
            _spot = SceneObject.Find($"HallSpot{number}")?.transform;
        if (_spot == null || Camera.main is not { } eye || ScreenRoot.all is not [var screen, ..])
            return;

        // It stays beside the sheet, however narrow the window is.
        var (place, half) = (eye.WorldToScreen(_spot.position), eye.pixelWidth / 2f * screen.pixelSize);
        var x = Math.Clamp((place.X - eye.pixelWidth / 2f) * screen.pixelSize, Edge - half, half - SheetWidth - Edge);
        transform.localPosition = new(x, (place.Y - eye.pixelHeight / 2f) * screen.pixelSize + 22, 0);
    }
}

/// <summary>An opponent of the hall: his face, his level, and how well he was beaten.</summary>
public sealed class OpponentRow : SceneComponent
{
    public UISprite portrait = null!;
    public UILabel who = null!, level = null!;
    public SceneObject chosen = null!, closed = null!, beaten = null!;

    [Runtime] public int npcId { get; private set; }

    public void Show(int id, int chosenId)
    {
        npcId = id;
        var person = Npc.instance.GetNpcData(id);
        sceneObject.active = person != null;
        if (person == null)
            return;

        var progress = ArcadeProgressManager.instance;
        var isOpen = progress.IsOpponentUnlock(id);
        portrait.SetPortrait(person);
        who.text = person.Name;
        level.SetTextWithId("Scene_OpponentSearchPanel_Level", person.Level);
        (chosen.active, closed.active, beaten.active) = (id == chosenId, !isOpen, progress.IsOpponentClear(id));
    }

    /// <summary>He was beaten for the first time.</summary>
    public void Celebrate()
    {
        beaten.active = true;
        Tweens.RestartAll(beaten);
        Sounds.Play("Global_UI_Tier_Up");
    }

    public void OnClick() => sceneObject.GetAbove<ArcadeWorldMapPanel>()?.OnSelectOpponent(npcId);
}

/// <summary>Chooses one of the three tours.</summary>
public sealed class TourButton : SceneComponent, IScreenTab
{
    public int number;
    public SceneObject on = null!, closed = null!;

    public bool isOpen => on.active;

    public void Show(bool isChosen, bool isOpen) => (on.active, closed.active) = (isChosen, !isOpen);

    public void OnClick() => sceneObject.GetAbove<ArcadeWorldMapPanel>()?.OnSelectGroupLevel(number);
}

/// <summary>A whole tour is done.</summary>
public sealed class UIArcadeLevelClearPopup : UIPopupActivity
{
    public static readonly IntentKey<NpcGroupData> GROUP_DATA = new();

    public UILabelHelper descClear = null!, descUnlock = null!;

    public override void OnCreate(Intent it)
    {
        var done = it.Get(GROUP_DATA)?.Difficult ?? 1;
        descClear.DoRefresh([LevelName(done)]);
        if (ArcadeNpcTable.Instance.GetGroups(done + 1).Count > 0)
            descUnlock.SetTextWithId("Popup_ArcadeLevelClear_Desc_Unlock", [LevelName(done + 1)]);
        else
            descUnlock.SetTextWithId("Popup_ArcadeLevelClear_Desc_Last");
        SetOnOK(it);
    }

    public override void OnClose()
    {
    }

    static string LevelName(int level) => StringTable.Instance.Format("Arcade_Tour", level) ?? "";
}
