namespace Vantor.Game.Building;

/// <content>Ready for use, called by nothing yet.</content>
public partial class BuildingMsg
{
    /// <summary>Sends that the player has selected a building to move it.</summary>
    public void Send_SelectMove_Msg(int SeverID) => Send(SysMessageTypes.SMT_SelectMove, SeverID);
}
