namespace Vantor.Net.Msg;

/// <summary>Kinds of push notifications.</summary>
public enum ePushNotifyType
{
    eNone = 0,
    eMonsterSiege = 1,
    eHangUp = 2,
    eGuildBoss = 3,
    eBraveShowdown = 4,
    eTournament = 5,
    eBuildingCompleted = 6,
    eGuildHuntingOpen = 7,
    eGuildHuntingBookingOpen = 8,
    eGetTreasureChest = 9,
}
