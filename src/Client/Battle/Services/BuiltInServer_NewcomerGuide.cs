namespace Vantor.Battle.Services;

/// <summary>Replaces the game server in a new player's first battle.</summary>
public sealed class BuiltInServer_NewcomerGuide : BuiltInServer
{
    public BuiltInServer_NewcomerGuide() => Answer<BattleMessageEnum.MSG_REQUEST_NEWCOMERGUIDE>(static request => new()
    {
        m_eCombatType = E_CombatType.NewcomerGuide,
        m_Participants = GetParticipants(request.m_ParticipantIDs, request.m_DungeonIDs),
    });
}
