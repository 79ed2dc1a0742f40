namespace Vantor.BattleEngine;

/// <content>These members are ready for use, but nothing calls them yet.</content>
internal sealed partial class Reports
{
    /// <summary>A number that the client gives the battle, and gets back with each message.</summary>
    public int ExId => exId;
}
