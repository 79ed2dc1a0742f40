namespace Vantor.Render;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class SuppliesAnimation
{
    /// <summary>
    /// Starts the flight without a pause. Always logs an error, whose text only tells the type of the resource: 1111111 for type 3, 22222 for all
    /// others.
    /// </summary>
    public void SetAnim()
    {
        Log.Error(type == _crystals ? "1111111" : "22222");
        Fly(shrinkSeconds: 0.03f, flySeconds: 0.8f);
    }
}
