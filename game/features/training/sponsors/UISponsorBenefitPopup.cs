namespace Game.Features.Training.Sponsors;

/// <summary>Everything that a sponsor is good for, and the levels at which it grows.</summary>
public sealed class UISponsorBenefitPopup : UIPopupActivity
{
    UserSponsorOption _option = null!;
    List<OptionSection> _optionSections = [];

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

    void OnToggle(eBenefitType type)
    {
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

/// <summary>A level at which a sponsor does more of something, and how much more.</summary>
public readonly record struct OptionSection(int level, eBenefitType type, int value);
