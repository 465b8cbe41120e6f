namespace Game.Features.Gym.Sparring;

/// <summary>All forms that sparring can bring, on either side, with their chances.</summary>
public sealed class SPRBuffListInfoPopup : UIPopupActivity
{
    public const string Name = "SPRBuffListInfoPopup";

    public UISparringForm[] _attackForms = [], _defenceForms = [];
    public UILabel[] _attackRates = [], _defenceRates = [];

    public override void OnCreate(Intent it)
    {
        Fill(SparringBuffType.Attack, _attackForms, _attackRates);
        Fill(SparringBuffType.Defense, _defenceForms, _defenceRates);
    }

    public override void OnClose()
    {
    }

    static void Fill(SparringBuffType side, UISparringForm[] places, UILabel[] rates)
    {
        var forms = SparringBuffSelectTable.Instance.GetSPRBuffGroupList().FindAll(row => SPRBuffManager.SideOf(row.SPRBuffID) == side);
        var all = forms.Sum(row => row.Rate);
        for (var i = 0; i < places.Length; i++)
        {
            places[i].sceneObject.active = i < forms.Count;
            if (i >= forms.Count)
                continue;

            places[i].Show(forms[i]);
            rates[i].text = $"{100 * forms[i].Rate / all} %";
        }
    }
}
