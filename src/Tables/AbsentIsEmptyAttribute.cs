namespace Vantor.Data.Scheme;

/// <summary>Marks an array that is written as an empty one when it is absent. Without the mark, writing an absent array fails.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class AbsentIsEmptyAttribute : Attribute;
