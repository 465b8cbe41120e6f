namespace Game.Features.Boxers.Creation;

/// <summary>All countries by their names, to choose one.</summary>
public sealed class UICountrySelect : SceneComponent
{
    public delegate void EventDelegate(string countryCode);

    const float ScrollStrength = 3;

    List<string> countryList = [];
    EventDelegate? onSelect;

    public UIRecyclingScrollView _scrollView = null!;

    [Runtime] public string selectedCountry { get; set; } = "";

    public void Show()
    {
        sceneObject.active = true;
        Init();
        AutoScroll();
        UpdateSelectMark();
    }

    public void Hide() => sceneObject.active = false;

    public void SetCountry(string countryCode) => selectedCountry = countryCode;

    public void SetSelectDelegate(EventDelegate func) => onSelect = func;

    void Init()
    {
        if (countryList.Count > 0)
            return;

        countryList = [.. CountryTable.Instance.GetAllCountries().Select(country => country.CountryCode)
            .OrderBy(TessalyExtension.GetCountryDisplayName, StringComparer.CurrentCulture)];
        _scrollView.Initialization(countryList.Count, OnScrolling);
    }

    void OnScrolling(UIRecyclingListItem row, int index)
    {
        if (row.GetComponent<CountryListItem>() is not { } item || countryList.ElementAtOrDefault(index) is not { } code)
            return;

        item.Set(code);
        item.SetClick(OnSelectCountry);
        item.mark.active = code == selectedCountry;
    }

    /// <summary>The chosen country stands in the middle, unless it is among the first or last.</summary>
    void AutoScroll()
    {
        if (countryList.IndexOf(selectedCountry) is >= 0 and var index)
            _scrollView.AutoScroll(index, ScrollStrength);
    }

    void UpdateSelectMark()
    {
        foreach (var row in _scrollView.Items)
            if (row.GetComponent<CountryListItem>() is { } item)
                item.mark.active = item.countryCode == selectedCountry;
    }

    void OnSelectCountry(CountryListItem row)
    {
        selectedCountry = row.countryCode;
        UpdateSelectMark();
        onSelect?.Invoke(selectedCountry);
    }
}
