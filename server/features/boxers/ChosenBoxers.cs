namespace Server;

/// <summary>Which boxer leads and which one defends.</summary>
public sealed class ChosenBoxers : IFeature
{
    public void AddTo(RequestTable table)
    {
        table.On(ZRServiceAddress.url_requestSelectMainCharacter, request => Choose(request, (preset, chosen) => preset.Main = chosen, role: 0));
        table.On(ZRServiceAddress.url_requestSelectDefenseCharacter, request => Choose(request, (preset, chosen) => preset.def = chosen, role: 1));
    }

    /// <summary>An update may have taken the one who leads or defends. Then another one does, and whoever has none left gets one.</summary>
    public void AddGameData(Request request)
    {
        if (request.Account.Get<Boxers>().Presets.TrueForAll(preset => IsThere(preset) || preset is { Main: false, def: false }))
            return;

        if (!request.Account.Get<Boxers>().Presets.Exists(IsThere))
            request.Account.AddBoxer(CharacterCustomizeTable.Instance.GetItem(CostumeType.FACE)![0].itemId, request.Now);
        var presets = request.Account.Change<Boxers>().Presets;
        var next = presets.Find(IsThere)!;
        foreach (var gone in presets.Where(preset => !IsThere(preset)))
        {
            (next.Main, next.def) = (next.Main || gone.Main, next.def || gone.def);
            (gone.Main, gone.def) = (false, false);
        }

        static bool IsThere(PresetChacterInfo boxer) => CostumeItemTable.Instance.Get(boxer.Character_id) != null;
    }

    static void Choose(Request request, Action<PresetChacterInfo, bool> mark, int role)
    {
        var id = request.Get<int>("CHARACTER_ID");
        var presets = request.Account.Change<Boxers>().Presets;
        request.Require(presets.Exists(preset => preset.Character_id == id), "The player has no such boxer");

        presets.ForEach(preset => mark(preset, preset.Character_id == id));
        request.Tell("PRESET_CHARACTER_DATA", presets);
        request.Account.Did(Deed.ChangeBoxer, detail: role);
    }
}
