namespace Vantor.FileHelper;

/// <content>These members are ready for use, but nothing calls them yet.</content>
public abstract partial class FileDataBase
{
    /// <summary>Writes this object as text. No derived class supports this yet.</summary>
    public virtual void SerializeData(TextWriter writer) => throw new NotImplementedException($"{GetType().Name} can't be written as text");

    public virtual void DeserializeData(TextReader reader) => throw new NotImplementedException($"{GetType().Name} can't be read from text");
}
