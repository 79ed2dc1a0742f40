namespace Vantor.Net.Msg;

/// <summary>Kinds of push notifications, which tell players about something while the game is closed. Nothing uses these names yet.</summary>
public enum ePushNotifyType
{
    eNone = 0,
    eMonsterSiege = 1,
    /// <summary>Heroes have collected rewards in the expedition while the player was away.</summary>
    eHangUp = 2,
    eGuildBoss = 3,
    eBraveShowdown = 4,
    /// <summary>The game has no feature of this name.</summary>
    eTournament = 5,
    eBuildingCompleted = 6,
    eGuildHuntingOpen = 7,
    /// <summary>The guild's leaders can book the time of a hunt.</summary>
    eGuildHuntingBookingOpen = 8,
    eGetTreasureChest = 9,
}
