namespace Game.Features.Training.Sponsors;

/// <summary>Everything that a sponsor is good for, and the levels at which it grows.</summary>
public sealed class UISponsorBenefitPopup : UIPopupActivity
{
    UserSponsorOption _option = null!;
    List<OptionSection> _optionSections = [];
    eBenefitType _chosen;

    /// <summary>One for each kind, in their order.</summary>
    public UISponsorBenefitDescGroup[] _benefitDescGroups = [];
    public UILabel _descLabel = null!;

    /// <summary>The steps of the chosen one.</summary>
    public UIRecyclingScrollView _steps = null!;

    public override void OnCreate(Intent it)
    {
        _option = it.Get(SponsorManager.USER_SPONSOR_OPTION_KEY)!;
        OnToggle(eBenefitType.GearLvUP);
    }

    public override void OnClose()
    {
    }

    void OnToggle(eBenefitType type)
    {
        _chosen = type;
        for (var kind = eBenefitType.GearLvUP; (int)kind < _benefitDescGroups.Length; kind++)
            _benefitDescGroups[(int)kind].Init(kind, _option, isOpen: kind == type, OnToggle);

        var name = StringTable.Instance.GetItem(_option.Name);
        _descLabel.SetTextWithId($"Common_VIPBenefitDetail_Desc_{(int)type + 1}", _option.OptionData[type], name);
        var before = 0;
        _optionSections = [];
        foreach (var row in _option.Group.BenefitDatas.OptionCollections)
        {
            if (row[type] != before)
                _optionSections.Add(new(row.level, type, row[type] - before));
            before = row[type];
        }

        _steps.Initialization(_optionSections.Count, Fill);
    }

    void Fill(UIRecyclingListItem entry, int index)
    {
        if (index < _optionSections.Count)
            entry.GetComponent<UISponsorBenefitDescGroupItem>()?.Set(_optionSections[index], _option.Level >= _optionSections[index].level);
    }
}

/// <summary>One kind of help, and how much of it the player has.</summary>
public sealed class UISponsorBenefitDescGroup : SceneComponent
{
    Action? _onToggle;

    public UILabel _nameLabel = null!, _valueLabel = null!;
    public SceneObject _open = null!;

    public void Init(eBenefitType type, UserSponsorOption option, bool isOpen, Action<eBenefitType> onToggle)
    {
        sceneObject.active = type != eBenefitType.ClanDonationUp || GameSceneManager.IsOpen("ClanDonationMode");
        (_open.active, _onToggle) = (isOpen, () => onToggle(type));
        _nameLabel.SetTextWithId($"Common_VIPBenefitDetail_Name_{(int)type + 1}", StringTable.Instance.GetItem(option.Name));
        _valueLabel.SetTextWithId($"Common_VIPBenefitDetail_Value_{(int)type + 1}", option.OptionData[type]);
    }

    public void OnToggle() => _onToggle?.Invoke();
}

/// <summary>A level at which it grows. Those that the player has reached are ticked.</summary>
public sealed class UISponsorBenefitDescGroupItem : SceneComponent
{
    const string OPTION_SECTION_VALUE_LVUP_ACTIVE_KEY = "Common_VIPBenefitDetail_ListItem_GearLvUp_Active";
    const string OPTION_SECTION_VALUE_LVUP_DEACTIVE_KEY = "Common_VIPBenefitDetail_ListItem_GearLvUp_InActive";
    const string OPTION_SECTION_VALUE_OTHER_ACTIVE_KEY = "Common_VIPBenefitDetail_ListItem_Active", OPTION_SECTION_VALUE_OTHER_DEACTIVE_KEY = "Common_VIPBenefitDetail_ListItem_InActive";

    public UILabel _label = null!;
    public SceneObject _reached = null!;

    public void Set(OptionSection step, bool isReached)
    {
        _label.SetTextWithId((step.type == eBenefitType.GearLvUP, isReached) switch
        {
            (true, true) => OPTION_SECTION_VALUE_LVUP_ACTIVE_KEY,
            (true, false) => OPTION_SECTION_VALUE_LVUP_DEACTIVE_KEY,
            (false, true) => OPTION_SECTION_VALUE_OTHER_ACTIVE_KEY,
            (false, false) => OPTION_SECTION_VALUE_OTHER_DEACTIVE_KEY,
        }, step.level, step.value);
        _reached.active = isReached;
    }
}

/// <summary>A level at which a sponsor does more of something, and how much more.</summary>
public readonly record struct OptionSection(int level, eBenefitType type, int value);
