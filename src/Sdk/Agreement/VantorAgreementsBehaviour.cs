namespace Vantor.SDK;

/// <summary>Base class of the dialogs that list agreements.</summary>
public abstract class VantorAgreementsBehaviour : VantorScreen
{
    /// <summary>Icons for the terms of service (type 1), the privacy policy (type 2), and all other agreements.</summary>
    private static readonly string[] _pictures = ["Icon_Terms", "Icon_Privacy", "Icon_Other"];

    /// <summary>Callback that shows the text of an agreement. By default, it opens in the browser.</summary>
    public Action<VantorAgreement> OnViewAgreement { get; set; } = static agreement => App.OpenLink(agreement.URL);

    /// <summary>Shows the agreements on the panel that has enough buttons, and hides the other panel.</summary>
    /// <param name="prefix">Prefix of the buttons' names. Buttons 1 and 2 are on the first panel, buttons 3 to 6 on the second.</param>
    /// <param name="panelOne">Name of the panel for up to two agreements.</param>
    /// <param name="panelTwo">Name of the panel for three or four.</param>
    protected void ShowAgreements(IReadOnlyList<VantorAgreement> agreements, string prefix, string panelOne, string panelTwo)
    {
        const int smallPanelSize = 2;
        const int largePanelSize = 4;
        var areFew = agreements.Count <= smallPanelSize;
        var firstButton = areFew ? 1 : smallPanelSize + 1;
        UniformLogger.Info(TAG, areFew ? "agreements.Count <= 2" : "agreements.Count > 2");
        Show(panelOne, areFew);
        Show(panelTwo, !areFew);
        for (var i = 0; i < (areFew ? smallPanelSize : largePanelSize); i++)
        {
            var button = $"{prefix}AgreementButton{firstButton + i}";
            Show(button, i < agreements.Count);
            if (i < agreements.Count)
            {
                var agreement = agreements[i];
                Write(button, agreement.LocalizedName);
                ShowPicture(button, agreement.Type);
                UniformLogger.Info(TAG, $"ShowAgreements:{i}");
                OnClick(button, () =>
                {
                    UniformLogger.Info(TAG, "agreement onClick");
                    OnViewAgreement(agreement);
                });
            }
            else
            {
                UniformLogger.Info(TAG, $"DismissAgreements:{i}");
            }
        }
    }

    private void ShowPicture(string button, int type)
    {
        var shownPicture = type is 1 or 2 ? type - 1 : 2; // index in _pictures
        var owner = Find(button);
        for (var i = 0; i < _pictures.Length && owner != null; i++)
        {
            var picture = owner.Transform.Find(_pictures[i]);
            if (picture != null)
            {
                picture.Owner.SetActive(i == shownPicture);
            }
        }
    }
}
