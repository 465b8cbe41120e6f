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

    /// <summary>The entry at the top of the list when a country is to be seen.</summary>
    /// <param name="rows">How many rows the list has at once.</param>
    public static int TopEntry(int index, int rows, int count)
    {
        var half = (rows - 2) / 2;
        return Math.Min(index - half < half ? 0 : index - half, count - 2 * half);
    }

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

    /// <summary>The chosen country stands in the middle, unless it is among the first.</summary>
    void AutoScroll()
    {
        var index = countryList.IndexOf(selectedCountry);
        if (index < 0)
            return;

        _scrollView.AutoScroll(Math.Max(0, TopEntry(index, _scrollView.Items.Count, countryList.Count)), ScrollStrength);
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
