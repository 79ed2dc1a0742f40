namespace Vantor.FileHelper;

/// <content>Ready for use, called by nothing yet.</content>
public abstract partial class FileDataBase
{
    /// <summary>For records that have a form as text, too. So far none has.</summary>
    public virtual void SerializeData(TextWriter writer) => throw new NotImplementedException($"{GetType().Name} has no form as text");

    public virtual void DeserializeData(TextReader reader) => throw new NotImplementedException($"{GetType().Name} has no form as text");
}
