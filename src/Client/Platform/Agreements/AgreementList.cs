using Vantor.SDK;

namespace Vantor.UI.Account;

/// <summary>A list of agreements. A click on an agreement opens it in the browser.</summary>
public sealed class AgreementList : Component
{
    private IReadOnlyList<VantorAgreement> _agreements = [];

    private InfiniteScrollView2 List => GetComponent<InfiniteScrollView2>()!;

    public void Show(IReadOnlyList<VantorAgreement> agreements)
    {
        _agreements = agreements;
        List.Init(agreements.Count, ABResourcesFolder.GetInstance().UI.Account.SettingPanel.Prefab.Button_Bind_prefab.LoadTemplate());
    }

    protected override void Created() => List._OnItemShow += (button, index) =>
    {
        var agreement = _agreements[index];
        // Despite its name, BindButton is a button for agreements.
        button.GetOrAddComponent<BindButton>().Show(agreement.LocalizedName, agreement.Type, () => App.OpenLink(agreement.URL));
    };
}
