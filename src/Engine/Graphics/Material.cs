namespace Vantor.Engine;

/// <summary>A shader together with the values that it reads.</summary>
public sealed class Material : ShaderValues
{
    private int? _queue;

    public Material(Shader shader)
    {
        Shader = shader;
        Name = shader.Name;
    }

    public Material(Material source) : this(source.Shader)
    {
        Name = source.Name;
        CopyFrom(source);
        _queue = source._queue;
    }

    public Shader Shader { get; set; }

    public Color Color
    {
        get => GetColor("_Color");
        set => SetColor("_Color", value);
    }

    public Texture? MainTexture
    {
        get => GetTexture("_MainTex");
        set => SetTexture("_MainTex", value);
    }

    /// <summary>
    /// The material's place in the drawing order: lower queues are drawn first. From queue 2,500 on, objects are drawn from back
    /// to front.
    /// </summary>
    public int RenderQueue
    {
        get => _queue ?? Shader.RenderQueue;
        set => _queue = value;
    }

    /// <summary>Gets the value that the shader declares, for a name that has no value in this material.</summary>
    private protected override bool TryGetInitialValue(PropertyId id, out Entry entry)
    {
        var known = Shader.Source.TryGetDeclared(id, out var declared);
        entry = new Entry(id, declared, Object: null);
        return known;
    }
}
