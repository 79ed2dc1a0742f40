namespace Vantor.Data.Scheme.Info.UnitBev;

/// <summary>A connection from an output of one node to an input of another node.</summary>
public readonly record struct ConnectionRelationship(int sourceNodeId, int sourcePortIndex, int targetNodeId, int targetPortIndex);
