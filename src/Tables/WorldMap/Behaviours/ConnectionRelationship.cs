namespace Vantor.Data.Scheme.Info.UnitBev;

/// <summary>Leads from one node's way out to another's way in.</summary>
public readonly record struct ConnectionRelationship(int sourceNodeId, int sourcePortIndex, int targetNodeId, int targetPortIndex);
