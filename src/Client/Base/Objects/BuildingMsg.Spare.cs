namespace Vantor.Game.Building;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public partial class BuildingMsg
{
    /// <summary>Sends that the player has selected a building to move it.</summary>
    public void Send_SelectMove_Msg(int SeverID) => Send(SysMessageTypes.SMT_SelectMove, SeverID);
}
