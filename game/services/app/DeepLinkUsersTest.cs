namespace Game.Services;

/// <summary>Shows something for a few seconds when a link arrives, for whoever tries out links.</summary>
public sealed class DeepLinkUsersTest : Component
{
    private const float Shown = 5;

    public required DeepLinkURL DeepLinkURL { get; init; }
    public required SceneObject objectToEnableAndDisable { get; init; }

    protected override void OnActivated() => DeepLinkURL.OnDeepLinkClicked += Show;
    protected override void OnDeactivated() => DeepLinkURL.OnDeepLinkClicked -= Show;

    private void Show()
    {
        objectToEnableAndDisable.Active = true;
        After(Shown, () => objectToEnableAndDisable.Active = false);
    }
}
