namespace Vantor.Game.RenderInstantiate;

/// <summary>The template for all copies of a model that is drawn many times at once.</summary>
public sealed class RenderRootRaw
{
    private readonly SceneObject _object;

    /// <summary>The path from the root to each part, as child indices. The key is the part's index in <see cref="rawRenders"/>.</summary>
    private readonly Dictionary<int, List<int>> childRenderPathDict = [];

    /// <summary>The transform of each node. Used only while the template is created.</summary>
    private readonly Dictionary<Transform, TransformComponent> m_transMap = [];

    /// <param name="source">The model. It isn't changed.</param>
    public RenderRootRaw(Processor processor, SceneObject source)
    {
        this.processor = processor;
        _object = SceneObject.Instantiate(source);
        _object.Name = source.Name;
        _object.Transform.SetParent(RenderInstantiateSystem.Instance.Transform);
        initActive = _object.ActiveSelf;
        InitCollectRenderComponent(uTransform);
        trans = m_transMap[uTransform] = new TransformComponent(uTransform);
        AddChildren(uTransform);
        m_transMap.Clear();
        _object.SetActive(false);
    }

    /// <summary>Draws the copies.</summary>
    public Processor processor { get; }

    /// <summary>The visible parts of the model.</summary>
    public List<RenderObjectRaw> rawRenders { get; } = [];

    /// <summary>The transform of the template's scene object.</summary>
    public Transform uTransform => _object.Transform;

    /// <summary>Whether the source object was active.</summary>
    public bool initActive { get; }

    /// <summary>
    /// The root node's <see cref="TransformComponent"/>, with those of all nodes below it. Each copy has clones of them, in place of a scene object.
    /// </summary>
    public TransformComponent trans { get; }

    public string Name => _object == null ? "" : _object.Name;

    /// <summary>Returns the path from the root to a part, as child indices.</summary>
    /// <param name="part">Index of the part in <see cref="rawRenders"/>.</param>
    public List<int> PathOf(int part) => childRenderPathDict[part];

    public TransformComponent CloneTransformComponent()
    {
        return Copy(trans);

        static TransformComponent Copy(TransformComponent source)
        {
            var copy = source.Clone();
            for (var i = 0; i < source.childCount; i++)
            {
                Copy(source.GetChild(i)!).SetParent(copy);
            }
            return copy;
        }
    }

    /// <summary>Creates a scene object like the model, but without its visible parts.</summary>
    public SceneObject Clone()
    {
        var copy = SceneObject.Instantiate(_object);
        copy.Name = _object.Name;
        return copy;
    }

    public void Free()
    {
        rawRenders.Clear();
        EngineObject.Destroy(_object);
    }

    private void AddChildren(Transform node)
    {
        for (var i = 0; i < node.ChildCount; i++)
        {
            var child = node.Child(i);
            InitCollectRenderComponent(child);
            var transform = m_transMap[child] = new TransformComponent(child);
            transform.SetParent(m_transMap[node]);
            AddChildren(child);
        }
    }

    /// <summary>
    /// Makes the mesh of a node a part of the template, and removes the node's renderer and collider. Does nothing if the mesh has a shader that
    /// <see cref="ShaderPropertyCollector"/> doesn't list.
    /// </summary>
    private void InitCollectRenderComponent(Transform node)
    {
        var renderer = node.GetComponent<MeshRenderer>();
        var shaders = RenderInstantiateSystem.Instance.propertyCollector;
        if (renderer == null || renderer.SharedMaterial == null || shaders == null || !shaders.dict.ContainsKey(renderer.SharedMaterial.Shader.Name))
        {
            return;
        }
        // An element is a mesh with its material. The processor draws all copies of an element together.
        if (processor.GenerateElement(renderer) is { } element) // null if the renderer has no mesh, so that nothing is visible
        {
            processor.AddElementToAll(element.reid, element);
            childRenderPathDict[rawRenders.Count] = node.GetPathRelativeToParent(uTransform);
            rawRenders.Add(new RenderObjectRaw(element.reid, node));
        }
        EngineObject.DestroyNow(renderer);
        EngineObject.DestroyNow(node.GetComponent<Collider>());
    }
}
