namespace Vantor.Data.Serialize;

/// <summary>A list for serialised data. It has the same format as a normal list.</summary>
public class SerializableList<T> : List<T>;
