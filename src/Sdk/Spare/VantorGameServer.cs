namespace Vantor.SDK;

/// <summary>The game server on which the player plays.</summary>
/// <param name="LineId">Id of a part of this server with players of its own; empty if the server isn't divided.</param>
public sealed record VantorGameServer(int ServerId, string LineId);
