using Vantor.Sys.SysMessage.Msg;

namespace Vantor.Game.Alliance;

/// <content>Not called by the game: players move the territory's buildings with <see cref="AllianceBuildingMove"/>.</content>
public sealed partial class AllianceCreateView
{
    /// <summary>Moves a building to another place. Writes to the log, because no call is expected.</summary>
    public override void EditBuilding(SM_AddBuilding building)
    {
        const string unexpectedCall = "错误跳到这边"; // "This was reached by mistake."
        Log.Info(unexpectedCall);
        if (Grid.GetBuildingCopy(building.SeverID) is { } old)
        {
            Log.Info($"{unexpectedCall}{old.posX}   {old.posY}   {building.posX}   {building.posY}");
            base.EditBuilding(building);
        }
    }
}
