using Tavro.Engine;

namespace Tavro.Game;

/// <summary>
/// The places below it, which those who wander about the scene share: each has his own. Whoever wants to go on asks, and is told when his turn has come and a
/// place is free.
/// </summary>
public sealed class TavroTargetTransforms : TavroCore<TavroTargetTransforms>
{
    private const float NavMeshSampleRadius = 5;

    private readonly Routine _finding = new();
    private readonly Queue<(SceneObject Requester, Action<TavroTargetTransformNode> Found)> _requests = new();

    public TavroTargetTransformNode[] targets { get; private set; } = [];

    protected override void OnWake()
    {
        base.OnWake();
        targets = [.. Object.Children.Select(static place => place.Find<TavroTargetTransformNode>()).OfType<TavroTargetTransformNode>()];
    }

    protected override void OnEnable() => _finding.Start(IEFindUnoccupiedTarget(), this);

    /// <param name="found">Takes the place, if it is still wanted: nobody else is told of one before.</param>
    public static void RequestTarget(SceneObject requester, Action<TavroTargetTransformNode> found) => core?._requests.Enqueue((requester, found));

    private IEnumerator<Wait> IEFindUnoccupiedTarget()
    {
        while (targets.Length > 0)
        {
            yield return Wait.Frame;
            if (!_requests.TryPeek(out var request))
                continue;
            var place = Random.Pick(targets);
            if (!GameLoop.Current.Navigation.Nearest(place.Object.Position, NavMeshSampleRadius, out _))
                Log.Warn("NAV MESH INVALID!!");
            else if (!place.IsOccupied())
            {
                _requests.Dequeue();
                if (request.Requester.IsLive())
                    request.Found(place);
            }
        }
    }
}

/// <summary>A place where there is room for one.</summary>
public sealed class TavroTargetTransformNode : TavroBehaviour
{
    /// <summary>Who is there, or on his way.</summary>
    public SceneObject? target { get => field.Live(); private set; }

    public bool IsOccupied() => target != null;
    public void SetTarget(SceneObject character) => target = character;
    public void RemoveCurrentTarget() => target = null;
}
