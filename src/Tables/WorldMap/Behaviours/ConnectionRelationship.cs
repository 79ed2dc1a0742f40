namespace Vantor.Data.Scheme.Info.UnitBev;

/// <summary>A connection in the graph of a behaviour, from an output of one node to an input of another node.</summary>
public readonly record struct ConnectionRelationship(int sourceNodeId, int sourcePortIndex, int targetNodeId, int targetPortIndex);
