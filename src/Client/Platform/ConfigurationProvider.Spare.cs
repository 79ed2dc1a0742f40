using System.Globalization;
using Vantor.SDK;

namespace Vantor.Sys;

/// <content>These members are ready for use, but nothing calls them yet.</content>
internal sealed partial class ConfigurationProvider
{
    public override VantorGameCharacter? GameCharacter =>
        Player.UserId == 0 ? null : new(Player.UserId.ToString(CultureInfo.InvariantCulture), Player.Name, Player.Level.ToString(CultureInfo.InvariantCulture));

    /// <summary>The server of the player's world map; null before the login.</summary>
    public override VantorGameServer? GameServer => Player.UserId == 0 ? null : new(Player.MapId, LineId: "");

    private static PlayerData Player => PlayerSys.GetInstance().GetPlayerData();

    /// <summary>Closes the question that the account SDK has asked, if it is still open.</summary>
    public override void StopAsking()
    {
        if (_answer?.TrySetCanceled() == true)
        {
            UIMgr.instance.ClosePanel<ConfirmPanel>();
        }
    }
}
