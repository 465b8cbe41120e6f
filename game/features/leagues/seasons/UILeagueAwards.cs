namespace Game.Features.Leagues.Seasons;

/// <summary>The three best of the last week, with the gear and the clothes that they won in.</summary>
public sealed class UILeagueAwards : SceneComponent
{
    public UILeagueAwardItem[] items = [];

    public void Init(DivisionRanking ranking) => Init(Enumerable.Range(0, items.Length).Select(place => ranking[place] is { } row
        && DivisionLeagueManager.instance.FindAwardData(row.MEMBER_IDX, out var data) ? (row.USER_NAME, row.profile_nick_id, (LeagueAwardData?)data) : ("", 0, null)));

    /// <param name="best">By their places, with the names that they are shown with.</param>
    public void Init(IEnumerable<(string Name, int Nick, LeagueAwardData? Award)> best)
    {
        var places = best.ToList();
        foreach (var (place, item) in items.Index())
        {
            var (who, nick, award) = places.ElementAtOrDefault(place);
            item.sceneObject.active = award != null;
            if (award != null)
                item.Set(who, nick, award);
        }
    }
}

/// <summary>One of them.</summary>
public sealed class UILeagueAwardItem : SceneComponent
{
    static readonly CostumeType[] _seen = [CostumeType.HAIR, CostumeType.TOP, CostumeType.BOTTOMS, CostumeType.SHOES];

    public UISprite _face = null!;
    public UILabelGradient _userName = null!;
    public UILabel _training = null!;
    public UIGearListItem[] _gears = [];
    public UICostumeItem[] _costumes = [];

    public void Set(string who, int nick, LeagueAwardData award)
    {
        _face.SetSprite(CostumeItemTable.Instance.Get(award.CharacterId)?.iconName);
        _userName.text = who;
        _userName.ApplyNickNameStyle(nick);
        _training.SetTextWithId("Popup_LastWeek_Training", award.TotalStatPoint);

        _gears.Fill(award.Equipment.EQUIP_GLOVES, (row, gear) => row.Init(gear, award.CharacterId, 0, showWearer: false, null));
        var worn = CharacterBuildUtility.ConvertCostumeItemList(award.costumeList);
        foreach (var (place, costume) in _costumes.Index())
            costume.Set(award.CharacterId, worn.Find(one => one.costumeType == _seen[place]), _seen[place]);
    }
}
