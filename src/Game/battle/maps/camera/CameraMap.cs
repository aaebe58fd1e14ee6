namespace kwb;

/// <summary>The battle camera's rig: it follows the hero, and makes the zooms and pans that the battle asks for.</summary>
public sealed class CameraMap : Component
{
    /// <summary>World units from the hero's start at which it ends. Longer by far than any, or the view would run away from him.</summary>
    private const float LookAheadReach = 24;

    /// <summary>Real seconds in which it turns from what lies ahead to a hero who builds, and back.</summary>
    private const float TurnTime = 0.5f;

    /// <summary>Real seconds in which it comes after a hero who has been put elsewhere.</summary>
    private const float CatchUpTime = 0.15f;

    public MapType _mapType = MapType.open;
    public Camera _camera = null!;
    public Node playerPoint = null!;

    /// <summary>A scripted move has the camera: while set, it does not follow.</summary>
    public bool cameraFollowMC;

    /// <summary>A vertical map's sideways recentring is running.</summary>
    private bool cameraMove;

    /// <summary>From 1 down to 0 while the building menu is open, which leaves the hero room in the view's middle alone.</summary>
    private float lookingAhead = 1;

    /// <summary>How far it still is from there after <see cref="CatchUp"/>.</summary>
    private Vector2 lag;

    /// <summary>Where it follows the hero to.</summary>
    public Vector2 RestingPlace => PlaceFor(lookingAhead * (1 - _camera.Night));

    /// <summary>The same in broad daylight, with no menu open.</summary>
    public Vector2 DayPlace => PlaceFor(1);

    /// <summary>Where it is soon after a menu has opened.</summary>
    public Vector2 BuildingPlace => PlaceFor(0);

    public static CameraMap instance => Scene.Sole<CameraMap>()!;

    public static Node Build(Node hero)
    {
        var camera = new Camera();
        return new Node("Camera")
            .With(camera)
            .With(new CameraZoom())
            .With(new CameraMap { _camera = camera, playerPoint = hero });
    }

    public void ZoomToValue(float value, float time, Action? onfinish = null)
    {
        if (_mapType == MapType.vertical && value == CameraSize.VERTICAL_MAX_SIZE)
        {
            cameraMove = true;
            Node.MoveXTo(0, time).OnComplete(() => cameraMove = false);
        }
        Zoom(value, time).OnComplete(onfinish);
    }

    /// <summary>The hero has just been put elsewhere, and the town is not to leap for it.</summary>
    public void CatchUp()
    {
        lag = Position - RestingPlace;
        Tween.To(this, () => lag, value => lag = value, Vector2.Zero, CatchUpTime).InRealTime();
    }

    public void ShakeCamera() => _camera.Shake(1, 0.3f);

    /// <summary>Pauses, shows a point with the tutorial's arrow, then plays on: after a pan back if <paramref name="isPatrol"/>.</summary>
    /// <param name="then">Is run as the game plays on.</param>
    public void SetCameraToObject(float newPos_x, float newPos_y, bool isPatrol, Action? then = null)
    {
        var game = GameController.instance;
        game.hero.allowMove = false;
        Pan(new Vector2(newPos_x, newPos_y), 1)
            .OnComplete(() =>
            {
                game.battleTutorial.SetArrowTut();
                if (isPatrol)
                    Pan(RestingPlace, 1).Delayed(1).OnComplete(Release);
                else
                    Release();
            });

        void Release()
        {
            game.hero.allowMove = true;
            PauseController.SharedInstance.UnPause();
            cameraFollowMC = false;
            then?.Invoke();
        }
    }

    /// <summary>Pauses and pans to a point. Resuming and clearing <see cref="cameraFollowMC"/> are the caller's.</summary>
    public void SetCameraToPos(float newPos_x, float newPos_y, Action? closeCB) =>
        Pan(new Vector2(newPos_x, newPos_y), 1.5f).OnComplete(closeCB);

    protected override void OnCreate()
    {
        _mapType = SelectedMap.Stage?.stageType ?? MapType.open;
        _camera.HalfHeight = SelectedMap.Stage?.listDataSpawn is [{ cameraZoom: > 0 } first, ..]
            ? first.cameraZoom
            : CameraSize.VERTICAL_MIN_SIZE;
    }

    protected override void OnLateFrame()
    {
        var isBuilding = GameController.instance.powerupMenuPanel.active;
        lookingAhead = Maths.MoveTowards(lookingAhead, isBuilding ? 0 : 1, Clock.RealDelta / TurnTime);
        if (!cameraFollowMC)
            Position = RestingPlace + lag;
    }

    /// <param name="share">Of the way that it looks ahead by day.</param>
    private Vector2 PlaceFor(float share)
    {
        var hero = playerPoint.Position;
        return _mapType switch
        {
            MapType.square => new Vector2(Math.Clamp(hero.X, -7, 7), -1),
            MapType.vertical when _camera.HalfHeight == CameraSize.VERTICAL_MIN_SIZE => hero.WithX(
                Math.Clamp(hero.X, -4, 4)
            ),
            MapType.vertical => hero.WithX(cameraMove ? Position.X : 0),
            _ => hero + new Vector2(0, share * LookAheadFrom(hero)),
        };
    }

    /// <summary>How far north of the hero the view looks by day, about where he starts: the town lies there.</summary>
    private float LookAheadFrom(Vector2 hero) =>
        LevelManager.Current is { lookAhead: > 0 } level
            ? level.lookAhead * Maths.Clamp01(1 - hero.DistanceTo(level.startBioPosition.Position) / LookAheadReach)
            : 0;

    private Tween Zoom(float halfHeight, float seconds) =>
        Tween.To(this, () => _camera.HalfHeight, value => _camera.HalfHeight = value, halfHeight, seconds);

    private Tween Pan(Vector2 point, float seconds)
    {
        PauseController.SharedInstance.Pause();
        cameraFollowMC = true;
        return Node.MoveTo(point, seconds).Eased(Ease.InOutQuart).InRealTime();
    }

    // Nothing in the game calls what follows.

    /// <summary>Swells the view and brings it back.</summary>
    public void SetZoomCamera()
    {
        var rest = _camera.HalfHeight;
        Zoom(rest * 1.7f, 0.5f).OnComplete(() => Zoom(rest, 0.5f).Delayed(0.8f));
    }
}
