using Vantor.Sys.SysMessage.Msg;

namespace Vantor.Game.Alliance;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class AllianceCreateView
{
    /// <summary>Moves a building, and writes this to the log as unexpected, because the game moves the territory's buildings without this method.</summary>
    public override void EditBuilding(SM_AddBuilding building)
    {
        const string unexpectedCall = "错误跳到这边"; // "This was called by mistake."
        Log.Info(unexpectedCall);
        if (Grid.GetBuildingCopy(building.SeverID) is { } old)
        {
            Log.Info($"{unexpectedCall}{old.posX}   {old.posY}   {building.posX}   {building.posY}");
            base.EditBuilding(building);
        }
    }
}
