namespace Vantor.SDK;

/// <summary>A dialog with agreements that can be read: up to two stand in one panel, up to four in another.</summary>
public abstract class VantorAgreementsBehaviour : VantorScreen
{
    /// <summary>What both sides promise, what is kept about the player, and everything else.</summary>
    private static readonly string[] _pictures = ["Icon_Terms", "Icon_Privacy", "Icon_Other"];

    /// <summary>Shows one that the player wants to read.</summary>
    public Action<VantorAgreement> OnViewAgreement { get; set; } = static agreement => App.OpenLink(agreement.URL);

    /// <param name="prefix">What the names of the buttons begin with.</param>
    protected void ShowAgreements(IReadOnlyList<VantorAgreement> agreements, string prefix, string panelOne, string panelTwo)
    {
        const int few = 2;
        const int most = 4;
        var areFew = agreements.Count <= few;
        UniformLogger.Info(TAG, areFew ? "agreements.Count <= 2" : "agreements.Count > 2");
        Show(panelOne, areFew);
        Show(panelTwo, !areFew);
        for (var i = 0; i < (areFew ? few : most); i++)
        {
            var button = $"{prefix}AgreementButton{(areFew ? i : few + i) + 1}";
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
        var owner = Find(button);
        for (var i = 0; i < _pictures.Length && owner != null; i++)
        {
            var picture = owner.Transform.Find(_pictures[i]);
            if (picture != null)
            {
                picture.Owner.SetActive(i == (type is 1 or 2 ? type - 1 : 2));
            }
        }
    }
}
