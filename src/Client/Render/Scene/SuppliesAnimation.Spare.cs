namespace Vantor.Render;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class SuppliesAnimation
{
    /// <summary>Flies at once.</summary>
    public void SetAnim() => Fly(0.03f, 0.8f);
}
