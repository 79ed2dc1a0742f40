namespace Vantor.Battle.Pools;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class Actor
{
    /// <summary>Tells whether a model that somebody holds is this one.</summary>
    public int GetUInstanceID() => Owner.Id;
}
