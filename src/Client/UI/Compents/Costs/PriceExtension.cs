namespace Vantor.UI.Compents;

/// <summary>What something costs, in red for who has less.</summary>
public static class PriceExtension
{
    /// <param name="held">What the player has of it.</param>
    public static void ShowPrice(this Label label, long price, long held)
    {
        var text = UITools.GetInstance().ShowNumber((ulong)price);
        label.Text = held < price ? text.InRed() : text;
    }

    /// <summary>For a part of a text that says what is missing, such as the first number of "3/5".</summary>
    public static string InRed(this string text) => $"<color=#FF8A7A>{text}</color>";

    /// <summary>The same on a light ground.</summary>
    public static string InDarkRed(this string text) => $"<color=#C42B1C>{text}</color>";
}
