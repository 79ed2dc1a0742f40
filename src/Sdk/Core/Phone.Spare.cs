namespace Vantor.SDK;

/// <content>The help desk. These members are ready for use, but nothing calls them yet.</content>
public partial class Phone
{
    /// <summary>Returns the object that opens the publisher's help desk, called Parley; null if the phone can't show it.</summary>
    /// <param name="isDialog">Whether the help desk opens on top of the game instead of replacing it.</param>
    /// <param name="device">Id of the device.</param>
    /// <param name="game">Id of the game.</param>
    public virtual IParleyHybridHelper? GetParley(bool isDialog, string device, string game) => null;
}
