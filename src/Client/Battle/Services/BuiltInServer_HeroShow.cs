namespace Vantor.Battle.Services;

/// <summary>Heroes show what they can do.</summary>
public sealed class BuiltInServer_HeroShow(BattleMessageEnum.MSG_REQUEST_HEROSHOW request) : BuiltInServer(new()
{
    m_eCombatType = E_CombatType.HeroShow,
    m_Participants = GetParticipants(request.m_ParticipantIDs, request.m_DungeonIDs),
});
