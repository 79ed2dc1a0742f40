namespace Vantor.UI.Compents;

/// <summary>Shows prices, in red if the player has too little.</summary>
public static class PriceExtension
{
    /// <param name="held">How much the player has.</param>
    public static void ShowPrice(this Label label, long price, long held)
    {
        var text = UITools.GetInstance().ShowNumber((ulong)price);
        label.Text = held < price ? text.InRed() : text;
    }

    /// <summary>Colours a text light red, such as an amount that is too small.</summary>
    public static string InRed(this string text) => $"<color=#FF8A7A>{text}</color>";

    /// <summary>Colours a text dark red, for light backgrounds.</summary>
    public static string InDarkRed(this string text) => $"<color=#C42B1C>{text}</color>";
}
