namespace Game.Features.Training.Sponsors;

/// <summary>What impresses a sponsor, group by group.</summary>
public sealed class UISponsorDetail_Experience : SceneComponent
{
    public UISponsorExperienceItem[] _experienceItemInstances = [];
    public TableLayout _table = null!;

    public void Init(SponsorDataGroup sponsorDataGroup)
    {
        var groups = sponsorDataGroup.ExperienceDatas.CaseGroupCollections;
        for (var i = 0; i < _experienceItemInstances.Length; i++)
            _experienceItemInstances[i].Init(groups.ElementAtOrDefault(i));
        _table.repositionNow = true;
    }
}

/// <summary>Ways that belong together. The button tells how much each of them counts.</summary>
public sealed class UISponsorExperienceItem : SceneComponent
{
    SponsorExperienceDatas.ExpTypeGroup? _expCaseGroup;

    public UILabel _titleLabel = null!;
    public UISponsorExperienceItemUnit[] _units = [];

    public void Init(SponsorExperienceDatas.ExpTypeGroup? expCaseGroup)
    {
        (_expCaseGroup, sceneObject.active) = (expCaseGroup, expCaseGroup != null);
        _titleLabel.SetTextWithId(expCaseGroup?.Name ?? "");
        for (var i = 0; i < _units.Length; i++)
            _units[i].Init(expCaseGroup?.Types.ElementAtOrDefault(i));
    }

    public void OnClickDetail() => UIPopupUtil.ShowPopup("SponsorExpGuidePopup", new() { { UISponsorExperienceGroupPopup.EXP_TYPE_GROUP_KEY, _expCaseGroup! } });
}

/// <summary>Something that impresses him, and a way to where it is done.</summary>
public sealed class UISponsorExperienceItemUnit : SceneComponent
{
    VipExpTypeData? _expType;

    public UISprite _icon = null!;
    public UILabel _nameLabel = null!, _descLabel = null!;
    public SceneObject _actionButton = null!;

    public void Init(VipExpTypeData? expType)
    {
        (_expType, sceneObject.active) = (expType, expType != null);
        if (expType == null)
            return;

        _icon.SetSprite(expType.TypeIcon);
        _nameLabel.SetTextWithId(expType.TypeName);
        _descLabel.SetTextWithId(expType.TypeDesc);
        _actionButton.active = expType.SetDestinationTractionID != 0;
    }

    public void OnClickGoToGetSponsorExpContents() => SponsorManager.GoToSponsorExpContents(_expType!.SetDestinationTractionID);
}

/// <summary>Tells how much each way counts, grade by grade.</summary>
public sealed class UISponsorExperienceGroupPopup : UIPopupActivity
{
    public static readonly IntentKey<SponsorExperienceDatas.ExpTypeGroup> EXP_TYPE_GROUP_KEY = new();

    public UILabel title = null!, _guideLabel = null!;
    public UIRecyclingScrollView _list = null!;

    public override void OnCreate(Intent it)
    {
        var group = it.Get(EXP_TYPE_GROUP_KEY)!;
        title.SetTextWithId(group.Name);
        _guideLabel.SetTextWithId(group.Desc);
        _list.Initialization(group.Types.Count, (entry, index) => entry.GetComponent<UISponsorExperienceGroupListItem>()?.Init(group.Types[index], Leave));
    }

    public override void OnClose()
    {
    }

    void Leave(int destination)
    {
        OnCancel();
        SponsorManager.GoToSponsorExpContents(destination);
    }
}

/// <summary>One way, with up to three lists.</summary>
public sealed class UISponsorExperienceGroupListItem : SceneComponent
{
    VipExpTypeData? _expType;
    Action<int>? _onLeave;

    public UILabel _guideTitleLabel = null!;
    public SceneObject _actionButton = null!;
    public TypeGuide[] _guides = [];

    public void Init(VipExpTypeData expType, Action<int> onLeave)
    {
        (_expType, _onLeave) = (expType, onLeave);
        _guideTitleLabel.SetTextWithId(expType.TypeDesc);
        _actionButton.active = expType.SetDestinationTractionID != 0;
        var guides = expType.Guides.ToList();
        for (var i = 0; i < _guides.Length; i++)
            _guides[i].Init(guides.ElementAtOrDefault(i));
    }

    public void OnClickDestinationTraction() => _onLeave?.Invoke(_expType!.SetDestinationTractionID);
}

/// <summary>What it brings with gear of each grade.</summary>
public sealed class TypeGuide : SceneComponent
{
    public UILabel nameLabel = null!, descLabel = null!, valueLabel = null!;

    public void Init((string Name, List<string> Descs, List<int> Values) guide)
    {
        sceneObject.active = guide.Name != null;
        if (guide.Name == null)
            return;

        nameLabel.SetTextWithId(guide.Name);
        descLabel.text = string.Join('\n', guide.Descs.Select(StringTable.Instance.GetItem));
        valueLabel.text = string.Join('\n', guide.Values.Select(value => StringTable.Instance.Format("Popup_SponsorExpGuide_ExpDetail_Value", value)));
    }
}
