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
    const string EXP_DETAIL_POPUP_KEY = "SponsorExpGuidePopup";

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

    public void OnClickDetail() => UIPopupUtil.ShowPopup(EXP_DETAIL_POPUP_KEY, new() { { UISponsorExperienceGroupPopup.EXP_TYPE_GROUP_KEY, _expCaseGroup! } });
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
    const string GUIDE_TITLE_LABEL_KEY = "Popup_SponsorExpGuide_Detail_TypeName";

    VipExpTypeData? _expType;
    Action<int>? _onLeave;

    public UILabel _guideTitleLabel = null!;
    public SceneObject _actionButton = null!;
    public TypeGuide TypeGuide1 = null!, TypeGuide2 = null!, TypeGuide3 = null!;

    public void Init(VipExpTypeData expType, Action<int> onLeave)
    {
        (_expType, _onLeave) = (expType, onLeave);
        _guideTitleLabel.SetTextWithId(GUIDE_TITLE_LABEL_KEY, StringTable.Instance.GetItem(expType.TypeDesc));
        _actionButton.active = expType.SetDestinationTractionID != 0;
        (TypeGuide1.sceneObject.active, TypeGuide2.sceneObject.active, TypeGuide3.sceneObject.active) = (expType.ExistGuide1, expType.ExistGuide2, expType.ExistGuide3);
        if (expType.ExistGuide1)
            TypeGuide1.Init(expType.TypeGuide_Name1, expType.TypeGuide_Desc1!, expType.TypeGuide_Value1!);
        if (expType.ExistGuide2)
            TypeGuide2.Init(expType.TypeGuide_Name2, expType.TypeGuide_Desc2!, expType.TypeGuide_Value2!);
        if (expType.ExistGuide3)
            TypeGuide3.Init(expType.TypeGuide_Name3, expType.TypeGuide_Desc3!, expType.TypeGuide_Value3!);
    }

    public void OnClickDestinationTraction() => _onLeave?.Invoke(_expType!.SetDestinationTractionID);
}

/// <summary>What it brings with gear of each grade.</summary>
public sealed class TypeGuide : SceneComponent
{
    const string NAME_LABEL_KEY = "Popup_SponsorExpGuide_ExpDetail_Name", DESC_LABEL_KEY = "Popup_SponsorExpGuide_ExpDetail_Desc",
        VALUE_LABEL_KEY = "Popup_SponsorExpGuide_ExpDetail_Value";

    public UILabel nameLabel = null!, descLabel = null!, valueLabel = null!;

    public void Init(string nameKey, List<string> descKeyList, List<int> valueKeyList)
    {
        nameLabel.SetTextWithId(NAME_LABEL_KEY, StringTable.Instance.GetItem(nameKey));
        descLabel.text = string.Join('\n', descKeyList.Select(key => StringTable.Instance.Format(DESC_LABEL_KEY, StringTable.Instance.GetItem(key))));
        valueLabel.text = string.Join('\n', valueKeyList.Select(value => StringTable.Instance.Format(VALUE_LABEL_KEY, value)));
    }
}
