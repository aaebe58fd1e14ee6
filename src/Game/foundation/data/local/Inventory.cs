namespace kwb;

// TODO(foundation/inventory): the lists of resources, artifacts and fragments, and their operations.
/// <summary>The items that the local player record holds.</summary>
public class Inventory;
