namespace Vantor.Data.Serialize;

/// <summary>A list that stands in a file as it is.</summary>
public class SerializableList<T> : List<T>;
