namespace Vantor.Render;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class SuppliesAnimation
{
    /// <summary>Lets the gold or crystal fly to the resource's counter at once. Also logs a number.</summary>
    public void SetAnim()
    {
        Log.Error(type == _crystalType ? "1111111" : "22222");
        Fly(shrinkSeconds: 0.03f, flySeconds: 0.8f);
    }
}
