namespace Vantor.Battle.Pools;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public sealed partial class Actor
{
    /// <summary>Returns the id of the model's object, to find out whether two references mean the same model.</summary>
    public int GetUInstanceID() => Owner.Id;
}
