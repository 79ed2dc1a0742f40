namespace Vantor.BattleEngine;

/// <content>Ready for use, called by nothing yet.</content>
internal sealed partial class Reports
{
    /// <summary>A number that the client gives the battle, and gets back with each message.</summary>
    public int ExId => exId;
}
