namespace Game.Features.Gym.Club;

public sealed partial class UIHealthClubPanel
{
    const string PREFKEY_SAVED_TRANINGSEQ_INDEX = "PREFKEY_SAVED_TRANINGSEQ_INDEX";

    public UIHealthClubTrainingPreset[] _trainingPreset = [];

    /// <summary>Which of the rows that the player has put together, from 0.</summary>
    static int _currentPreset
    {
        get => CommonUtil.GetInt(PREFKEY_SAVED_TRANINGSEQ_INDEX);
        set => CommonUtil.SetInt(PREFKEY_SAVED_TRANINGSEQ_INDEX, value);
    }

    public void OnClickPreset(UIHealthClubTrainingPreset script)
    {
        if (script.PresetNumber == _currentPreset + 1 || hcm.IsTutorial)
            return;

        _currentPreset = script.PresetNumber - 1;
        LoadTrainingSlots();
    }

    public void SaveTrainingSlots() => GymSet.Save(_currentPreset, Taken);

    void RefreshTrainingPreset()
    {
        for (var i = 0; i < _trainingPreset.Length; i++)
            _trainingPreset[i].Set(i, i == _currentPreset);
    }

    void LoadTrainingSlots()
    {
        RefreshTrainingPreset();
        RemoveAllSlots();
        OffStatList();

        // A newcomer begins with an empty row: the coach shows him how it is filled.
        if (!hcm.IsTutorial)
            foreach (var (place, machine) in GymSet.Load(_currentPreset))
                if (trainingSlot.ElementAtOrDefault(place) is { IsUnlock: true } slot && hcm.GetGoods(machine.Goods) is { goods_level: > 0 } goods)
                    slot.Take(goods, machine.Stat);
        _hasRow = true;
        Refresh();
    }

    void RemoveAllSlots()
    {
        foreach (var slot in trainingSlot)
            slot.ResetUI();
    }
}
