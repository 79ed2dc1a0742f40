namespace Vantor.Render;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class SuppliesAnimation
{
    /// <summary>
    /// Lets the piece of a resource fly to the resource's counter at once. Always logs an error, whose text only tells the resource: 1111111 for
    /// crystals, 22222 for all others.
    /// </summary>
    public void SetAnim()
    {
        Log.Error(type == _crystals ? "1111111" : "22222");
        Fly(shrinkSeconds: 0.03f, flySeconds: 0.8f);
    }
}
