using Vantor.Sys.SysMessage.Msg;

namespace Vantor.Game.Alliance;

/// <content>Ready for use, called by nothing yet.</content>
public sealed partial class AllianceCreateView
{
    /// <summary>Nobody moves a building this way: whoever does finds it in the log.</summary>
    public override void EditBuilding(SM_AddBuilding building)
    {
        const string cameHere = "错误跳到这边";
        Log.Info(cameHere);
        if (Ground.RecordOf(building.SeverID) is { } old)
        {
            Log.Info($"{cameHere}{old.posX}   {old.posY}   {building.posX}   {building.posY}");
            base.EditBuilding(building);
        }
    }
}
